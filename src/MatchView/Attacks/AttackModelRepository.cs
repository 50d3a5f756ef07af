using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The state of an attack's creator that affects how the attack looks.</summary>
readonly record struct AttackViewDataModel(int AttackAccount, bool IsDefinitiveTechniqueActive);

/// <summary>The state of an attack in one tick.</summary>
readonly record struct AttackSighting(View View, Transform2D Transform, EntityRef Source, Vector2 Target, Vector3 Size)
{
    /// <summary>Radius of the blast at the end of a lobbed attack. For any other attack, the attack's own radius.</summary>
    public float BlastRadius { get; init; }

    public static AttackSighting Of(Frame frame, EntityRef entity)
    {
        ref var attack = ref frame.Get<Attack>(entity);
        var size = 2 * attack.Extents.ToVector2();
        var blast = frame.TryGet<BallisticAttacksGenerator>(entity, out var generator) && frame.Exists(attack.Source)
            ? BlastOf(frame, attack.Source, generator.Value).ToFloat()
            : size.X / 2;
        var target = attack.TargetPosition.ToVector2();
        return new(frame.Get<View>(entity), frame.Get<Transform2D>(entity), attack.Source, target, new(size.X, size.X, size.Y))
        {
            BlastRadius = blast,
        };
    }

    static FP BlastOf(Frame frame, EntityRef source, in BallisticAttacksGenerator generator) =>
        generator.CreatorDefinitiveTechniqueDataId is { IsEmpty: false } id && frame.FindDynamic<Asset>(id) is IBallisticTechnique ultimate
            ? ultimate.GetBaseConfiguration(frame, source).Extents.Y
            : StatsHelper.GetCurrentSizeForRangedOrAuraAttack(frame, source).Y;
}

interface IAttackModelRepository
{
    AttackViewDataModel GetAttackViewDataModel(EntityRef creator);

    /// <summary>Returns null if the attack is over.</summary>
    AttackSighting? GetAttack(EntityRef attack);
}

/// <summary>Reads the predicted frame, which attacks are shown from.</summary>
sealed class AttackModelRepository(SimulationRunner runner) : IAttackModelRepository
{
    public AttackViewDataModel GetAttackViewDataModel(EntityRef creator)
    {
        var frame = runner.CurrentPredictedFrame;
        if (!frame.TryGet<CharacterTechniques>(creator, out var techniques)) return default;

        return new(
            frame.TryGet<AutoTechnique>(techniques.Value.BasicTechnique, out var basic) ? basic.Value.AttackCounter : 0,
            frame.TryGet<DefinitiveTechnique>(techniques.Value.DefinitiveTechnique, out var definitive) && definitive.Value.IsTriggered);
    }

    public AttackSighting? GetAttack(EntityRef attack) =>
        runner.CurrentPredictedFrame.Has<Attack>(attack) ? AttackSighting.Of(runner.CurrentPredictedFrame, attack) : null;
}
