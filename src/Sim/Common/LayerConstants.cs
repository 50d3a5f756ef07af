namespace Gorvash.Sim;

/// <summary>The physics layers of the arena.</summary>
public static class LayerConstants
{
    public static readonly PhysicsLayer CHARACTERS = new("Characters");
    public static readonly PhysicsLayer ENEMIES = new("Enemies");

    /// <summary>Walls, which block movement, attacks and the line of sight.</summary>
    public static readonly PhysicsLayer STATICS = new("Static");

    /// <summary>Pits and low obstacles, which block only movement.</summary>
    public static readonly PhysicsLayer STATICS_ALLOW_ATTACKS = new("StaticAllowAttacks");

    public static readonly PhysicsLayer BULLETS = new("Bullets");
    public static readonly PhysicsLayer STAGE_BOUNDS = new("StageBounds");

    /// <summary>
    /// Which layers collide. Enemies push each other apart, and heroes push enemies
    /// aside. Heroes pass through each other, so that they can't trap anybody.
    /// </summary>
    public static readonly LayerTable Table = new(
        [CHARACTERS, ENEMIES, STATICS, STATICS_ALLOW_ATTACKS, BULLETS, STAGE_BOUNDS],
        (CHARACTERS, STATICS), (CHARACTERS, STATICS_ALLOW_ATTACKS), (CHARACTERS, STAGE_BOUNDS),
        (ENEMIES, STATICS), (ENEMIES, STATICS_ALLOW_ATTACKS), (ENEMIES, STAGE_BOUNDS), (ENEMIES, ENEMIES), (ENEMIES, CHARACTERS));

    public static int GetLayerMask(Frame frame, bool detectCharacters, bool detectEnemies, bool detectStatics,
        bool detectStaticsAllowAttacks)
    {
        var layers = frame.Physics.Layers;
        return (detectCharacters ? layers.MaskOf(CHARACTERS) : 0)
            | (detectEnemies ? layers.MaskOf(ENEMIES) : 0)
            | (detectStatics ? layers.MaskOf(STATICS) : 0)
            | (detectStaticsAllowAttacks ? layers.MaskOf(STATICS_ALLOW_ATTACKS) : 0);
    }

    public static int GetPathfindingObstaclesLayerMask(Frame frame) =>
        GetLayerMask(frame, true, true, false, false) | frame.Physics.Layers.MaskOf(STAGE_BOUNDS);
}

public static class LineOfSightHelper
{
    /// <summary>Returns whether no wall lies between two points.</summary>
    public static bool HasLineOfSight(Frame frame, FPVector2 source, FPVector2 target) =>
        frame.Physics.Linecast(source, target, frame.Physics.Layers.MaskOf(LayerConstants.STATICS), QueryOptions.Statics).IsEmpty;
}
