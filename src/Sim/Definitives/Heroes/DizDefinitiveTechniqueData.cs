namespace Gorvash.Sim;

/// <summary>A fan of shots. After firing, the hero has better stats for a while.</summary>
public sealed class DizDefinitiveTechniqueData : VolleyDefinitiveTechniqueData
{
    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero) =>
        new(eDefinitiveTechniqueShape.Sector, ReachOf(frame, hero), 2 * HalfOpening);

    /// <summary>Fires the shots in pairs. Both shots of the first pair fly straight ahead.</summary>
    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        var hero = technique.Source;
        var start = frame.Get<Transform2D>(hero).Position;
        var shot = ShotOf(DamageOf(frame, hero), StatOf(frame, hero, EStatType.AutoAttackBulletSize));
        for (var pair = 0; pair < numberOfProjectiles / 2; pair++)
        {
            Fire(frame, technique, shot, start, FPVector2.Rotate(aim, projectileSpread * pair));
            Fire(frame, technique, shot, start, FPVector2.Rotate(aim, projectileSpread * -pair));
        }

        Grant(frame, hero, statModifiers);
    }
}
