namespace Gorvash.Sim;

/// <summary>A shell that is thrown to the position where the target will probably be when it lands.</summary>
public sealed class BallisticAutoTechniqueData : AutoTechniqueData, IBallisticTechnique
{
    public FP projectileSpeed;

    /// <summary>Name of the value for `_cooldown` in the game-data record.</summary>
    public string _idAuraCooldown = "AURA_COOLDOWN";

    /// <summary>Not read by any rule. The aura that the shell releases hits at the interval of the hero's cooldown stat instead.</summary>
    public FP _cooldown;

    public override void SetData(IReadOnlyDictionary<string, FP> floats, AlteredStateConfiguration[] alteredStates)
    {
        base.SetData(floats, alteredStates);
        _cooldown = floats.GetValueOrDefault(_idAuraCooldown);
    }

    public AttackConfiguration GetBaseConfiguration(Frame frame, EntityRef source) => GetConfiguration(frame, source);

    public FP GetBaseTTL(Frame frame, EntityRef source) => StatsHelper.GetCurrentValueWithModifiers(frame, source, EStatType.AutoAttackTTL);

    protected override bool CanAimAt(Frame frame, EntityRef target) => frame.Has<Transform2D>(target) && frame.Has<Movement>(target);

    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique)
    {
        var source = technique.Source;
        var shell = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, source, isMelee: false);
        shell.Extents = new(FP.Half, FP.Half);
        var range = StatsHelper.GetCurrentValueWithModifiers(frame, source, EStatType.AutoAttackDetectionRange);
        var start = frame.Get<Transform2D>(source).Position;
        var aim = GetTargetPredictedPosition(frame, range, technique.Target, start);

        AttackCreationHelpers.ConfigureBallisticAttack(frame, attack, source, technique.Self, start, aim, shell, projectileSpeed);
        if (frame.TryGet<BallisticAttacksGenerator>(attack, out var generator)) generator.Value.CreatorAutoTechniqueDataId = id;
    }

    /// <summary>
    /// Returns where the target will be when the shell lands. If that is out of range, the target's
    /// velocity is multiplied by the range that is left beyond the target, instead of by the time of flight.
    /// </summary>
    FPVector2 GetTargetPredictedPosition(Frame frame, FP maxDistance, EntityRef target, FPVector2 start)
    {
        var position = frame.Get<Transform2D>(target).Position;
        var velocity = frame.Get<Movement>(target).CurrentMovementVector;
        var flight = PhysicsHelper.TimeToCollidePrediction(projectileSpeed, start, position);
        var ahead = PhysicsHelper.LinearMovementPrediction(position, velocity, flight);
        return FPVector2.Distance(ahead, start) <= maxDistance
            ? ahead
            : position + velocity * (maxDistance - FPVector2.Distance(position, start));
    }
}
