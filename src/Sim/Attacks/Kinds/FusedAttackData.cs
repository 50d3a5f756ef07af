namespace Gorvash.Sim;

/// A blast that lies on the floor for a while before it goes off, so that one can step out of it. Nothing puts it out.
public sealed class FusedAttackData : AttackData
{
    /// In seconds.
    public FP Fuse;

    /// Its source stands still until then, winding up.
    public bool HoldsSource;

    public override bool CheckIfDisableBecauseNoSource(Frame frame, in Attack attack) => false;

    protected override void OnCreateInternal(Frame frame, EntityRef attackEntity, EntityRef source)
    {
        frame.Get<Attack>(attackEntity).StartLifetime(Fuse);
        if (HoldsSource && frame.TryGet<Movement>(source, out var movement)) movement.Value.Stop(Fuse);
    }

    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        if (!attack.TTLtimer.HasFinished) return;

        ApplyHits(frame, attackEntity, ref attack, GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack).Targets);
        OnDisable(frame, attackEntity, disabledByImpact: false);
    }
}
