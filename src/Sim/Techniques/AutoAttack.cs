namespace Gorvash.Sim;

/// <summary>Links an attack-capable entity to its auto technique.</summary>
[FrameData(601)]
public partial struct AutoAttack : IComponent
{
    /// <summary>The attacking entity.</summary>
    public EntityRef Source;
    /// <summary>Its auto-technique entity.</summary>
    public EntityRef Technique;

    public void Initialize(Frame frame) => Technique = frame.Get<CharacterTechniques>(Source).BasicTechnique;

    /// <summary>Fires as soon as the cooldown is over and there is a target, and turns the hero towards it.</summary>
    public readonly void Update(Frame frame, EntityRef entity)
    {
        if (!frame.TryGet<AutoTechnique>(Technique, out var technique) || !technique.Value.CooldownTimer.HasFinished) return;
        if (!frame.TryGet<Detection>(Source, out var detection) || !detection.Value.HasTarget) return;

        var target = detection.Value.Target;
        technique.Value.Trigger(frame, Source, target);
        if (frame.TryGet<CharacterRotationMovementData>(Source, out var rotation)) rotation.Value.TriggerAutoAttack(frame, entity, target);
    }
}

/// <summary>Makes heroes attack by themselves, unless their ultimate or an altered state prevents it.</summary>
public sealed class AutoAttackSystem : GameplaySystem<AutoAttack>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AutoAttack autoAttack)
    {
        if (CanAutoAttack(frame, entity)) autoAttack.Update(frame, entity);
    }

    public static bool CanAutoAttack(Frame frame, EntityRef entity) =>
        !Character.IsAttackBlockedByDefinitive(frame, entity) && AlteredStatesHelper.CheckCanAttack(frame, entity, true);
}
