namespace Gorvash.Sim;

/// <summary>A shell. It deals no damage itself, but releases other attacks where it lands.</summary>
public sealed class BallisticAttackData : AttackData
{
    /// <summary>Whether a shell that lands on a wall releases no attacks.</summary>
    public bool checkIfHitInStatic;

    /// <summary>Whether a shell that lands in a pit releases no attacks.</summary>
    public bool checkIfHitInStaticAllowAttacks = true;

    /// <summary>The radius around the shell in which walls and pits are looked for, as a share of the shell's size.</summary>
    public FP checkIfHitSizeDetectorMultiplier = FP.Ratio(1, 3);

    public override void OnDisable(Frame frame, EntityRef attackEntity, bool disabledByImpact)
    {
        TriggerAttacksGenerator(frame, attackEntity);
        base.OnDisable(frame, attackEntity, disabledByImpact);
    }

    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        MoveAttack(frame, attackEntity);
        if (GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack).ShouldBeDestroyed)
            OnDisable(frame, attackEntity, disabledByImpact: true);
    }

    void TriggerAttacksGenerator(Frame frame, EntityRef attackEntity)
    {
        if (!frame.TryGet<BallisticAttacksGenerator>(attackEntity, out var generator)) return;
        ref var attack = ref frame.Get<Attack>(attackEntity);
        if (!frame.Exists(attack.Source)) return;

        var obstacles = LayerConstants.GetLayerMask(frame, false, false, checkIfHitInStatic, checkIfHitInStaticAllowAttacks);
        var footprint = Shape2D.Circle(attack.Extents.Y * checkIfHitSizeDetectorMultiplier);
        if (frame.Physics.Overlap(frame.Get<Transform2D>(attackEntity).Position, 0, footprint, obstacles, QueryOptions.Statics).IsEmpty)
            frame.Find(generator.Value.GeneratorData)?.Generate(frame, attackEntity);
    }
}
