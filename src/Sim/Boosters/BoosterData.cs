namespace Gorvash.Sim;

/// What one kind of booster gives, and how long it waits to be taken.
[AssetKind(163)]
public sealed class BoosterData : Asset
{
    public string id = "";
    public eAlteredStateType alteredStateType;
    /// Seconds on the hero.
    public FP duration;
    /// Seconds on the ground.
    public int lifeTime;
}
