namespace Gorvash.Sim;

/// How one kind of attack finds and treats what it hits.
[AssetKind(103)]
public abstract class AttackData : Asset
{
    public bool CalculatePenetration;
    public bool IgnoreOwner;
    public bool HitEnemies;
    public bool HitCharacters;
    public bool HitStatics;
    public bool DestroyOnHitDynamic;
    public bool DestroyOnHitStatic;
}
