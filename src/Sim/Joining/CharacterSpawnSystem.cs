namespace Gorvash.Sim;

/// <summary>The hero spawn points still free, by player count.</summary>
[FrameData(691)]
public partial struct CharacterSpawnPointManager : ISingleton
{
    /// <summary>Free spawn points used with four players.</summary>
    public FrameList<EntityRef> availableFourPlayerSpawns;
    /// <summary>Free spawn points used with one player.</summary>
    public FrameList<EntityRef> availableSinglePlayerSpawns;
    /// <summary>Free spawn points used with three players.</summary>
    public FrameList<EntityRef> availableThreePlayerSpawns;
    /// <summary>Free spawn points used with two players.</summary>
    public FrameList<EntityRef> availableTwoPlayerSpawns;

    /// <summary>
    /// Occupies a random free spawn point for `newcomer` and returns its position. `heroes` is their number in the match.
    /// </summary>
    public readonly FPVector2 GetRandomFreeSpawnPoint(Frame frame, int heroes, EntityRef newcomer)
    {
        if (heroes is < 1 or > Input.MAX_COUNT)
        {
            Log.Error($"#Spawn# Total players value unexpected! Received {heroes} but value should be in range [1, 4]");
            return FPVector2.Zero;
        }

        var points = frame.Resolve(heroes switch
        {
            1 => availableSinglePlayerSpawns,
            2 => availableTwoPlayerSpawns,
            3 => availableThreePlayerSpawns,
            _ => availableFourPlayerSpawns,
        });

        while (points.Count > 0)
        {
            var index = frame.RNG.Next(0, points.Count);
            if (frame.TryGet<CharacterSpawnPoint>(points[index], out var point) && !point.Value.Occupied)
            {
                point.Value.Occupied = true;
                point.Value.Hero = newcomer;
                return frame.Get<Transform2D>(points[index]).Position;
            }
            points.RemoveAt(index);
        }

        Log.Warn($"#Spawn# No spawn point for {heroes} heroes is free; {newcomer} starts on the one farthest from the others.");
        return FarthestPoint(frame, newcomer);
    }

    /// <summary>
    /// Frees the spawn point of a hero that left before the start. Another hero can take it; if none does, no foes spawn there.
    /// </summary>
    public static void Free(Frame frame, EntityRef hero)
    {
        foreach (var entity in frame.With<CharacterSpawnPoint>())
        {
            ref var point = ref frame.Get<CharacterSpawnPoint>(entity);
            if (point.Occupied && point.Hero == hero) point = default;
        }
    }

    static FPVector2 FarthestPoint(Frame frame, EntityRef newcomer)
    {
        var (best, bestRoom) = (FPVector2.Zero, (FP)(-1));
        foreach (var point in frame.With<CharacterSpawnPoint, Transform2D>())
        {
            var (position, room) = (frame.Get<Transform2D>(point).Position, FP.MaxValue);
            foreach (var hero in frame.With<PlayerLink, Transform2D>())
            {
                if (hero != newcomer) room = FPMath.Min(room, FPVector2.DistanceSquared(position, frame.Get<Transform2D>(hero).Position));
            }
            if (room > bestRoom) (best, bestRoom) = (position, room);
        }
        return best;
    }
}

/// <summary>A hero spawn point and whether it is taken.</summary>
[FrameData(683)]
public partial struct CharacterSpawnPoint : IComponent
{
    /// <summary>A hero has been placed here.</summary>
    public bool Occupied;
    public EntityRef Hero;
}

/// <summary>Puts each new hero on a free spawn point and sets it up.</summary>
public sealed class CharacterSpawnSystem : SignalSystem, ISignalOnSpawnCharacter
{
    public void OnSpawnCharacter(Frame frame, EntityRef character)
    {
        if (!frame.TryGet<PlayerLink>(character, out var link)) return;
        frame.Global.HeroSlots.Add(link.Value.PlayerRef);

        // A hero that joins after the time-out isn't included in `ExpectedPlayerCount`.
        var heroes = Math.Max(frame.Global.ExpectedPlayerCount, frame.Count<PlayerLink>());
        var position = FPVector2.Zero;
        if (frame.TryGetSingleton<CharacterSpawnPointManager>(out var points))
            position = points.Value.GetRandomFreeSpawnPoint(frame, heroes, character);
        else Log.Error("#Spawn# Did not found CharacterSpawnPointManager");

        frame.LogInfo($"#TriggerSpawn# Spawning player {character} in position: {position}");
        frame.GetOrAdd<Transform2D>(character).Position = position;
        frame.Get<Character>(character).Initialize(frame, character);
        frame.Events.CharacterSpawned(character);
    }
}
