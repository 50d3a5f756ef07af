/*
 * Fires a volley of shots that share one direction but start at different points of an arc.
 * SetData loads the values, GetShapeValues turns them into the rectangle used for aiming, and
 * StartInternal places and fires the shots. Both methods use projectileSeparation as the arc's
 * radius, so a change to the layout in one must be matched in the other.
 */
namespace Gorvash.Sim;

/// <summary>Parallel shots. They start on an arc, so they fly in the shape of a wedge. A weak aim brings them closer together.</summary>
public sealed class DuziDefinitiveTechniqueData : VolleyDefinitiveTechniqueData
{
    /// <summary>How far the arc is moved back towards the hero.</summary>
    public FP projectileInitialCorrection;

    public FP projectileSize;
    public AlteredStateConfiguration[] alteredStateConfigurations = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        base.SetData(values, effects, states);
        projectileInitialCorrection = Named(values, "CORRECTION");
        projectileSize = Named(values, "SIZE");
        alteredStateConfigurations = states;
    }

    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero)
    {
        var left = FPVector2.Rotate(FPVector2.Up, HalfOpening) * projectileSeparation;
        var right = FPVector2.Rotate(FPVector2.Up, -HalfOpening) * projectileSeparation;
        // The distance between the arc's two ends at full aim, plus half a shot's size on each
        // side.
        var breadth = FPVector2.Distance(left, right) + projectileSize;
        return new(eDefinitiveTechniqueShape.Rectangle, ReachOf(frame, hero), breadth) { BreadthFollowsAim = true };
    }

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        var centre = frame.Get<Transform2D>(technique.Source).Position - aim * projectileInitialCorrection;
        var shot = ShotOf(DamageOf(frame, technique.Source), projectileSize) with
        {
            StatModifiers = statModifiers,
            AlteredStates = alteredStateConfigurations,
        };

        Fire(frame, technique, shot, StartOf(0), aim);
        // The division drops the remainder: 5 projectiles give lanes -2 to 2, and 1 gives only the
        // middle shot.
        for (var lane = 1; lane <= numberOfProjectiles / 2; lane++)
        {
            Fire(frame, technique, shot, StartOf(lane), aim);
            Fire(frame, technique, shot, StartOf(-lane), aim);
        }

        // The aim's length scales the radius, so an aim of 0.5 halves the gaps between lanes.
        FPVector2 StartOf(int lane) => centre + FPVector2.Rotate(aim, projectileSpread * lane) * projectileSeparation;
    }
}
