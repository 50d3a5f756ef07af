namespace Gorvash.Sim;

/// What a hero's ultimate does. The component runs the cycle and calls these operations in its course.
[AssetKind(191)]
public abstract class DefinitiveTechniqueData : Asset
{
    public string id = "";
    public string attackPrototypePath = "";
    /// The time between trigger and start.
    public FP delayAnimation;
    /// The hero goes on attacking while the technique is active.
    public bool keepAutoAttack;
    public bool blockMovementDuringDefinitiveDelay;

    public virtual void Start(Frame frame, FPVector2 direction, ref DefinitiveTechnique technique) { }

    /// How long this use stays active.
    public virtual FP GetTTL(Frame frame, EntityRef hero, FPVector2 direction) =>
        StatsHelper.GetCurrentValueWithModifiers(frame, hero, EStatType.DefinitiveAttackTTL);

    public virtual void Finish(Frame frame, ref DefinitiveTechnique technique) { }

    /// Removes what the technique left in the arena, when its hero falls while it is active.
    public virtual void Dispose(Frame frame, ref DefinitiveTechnique technique) { }
}
