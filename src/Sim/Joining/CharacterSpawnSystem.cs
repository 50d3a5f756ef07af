namespace Gorvash.Sim;

/// Puts each new hero on a free spawn point and sets it up.
public sealed class CharacterSpawnSystem : SignalSystem, ISignalOnSpawnCharacter
{
    public void OnSpawnCharacter(Frame frame, EntityRef character)
    {
        if (!frame.TryGet<PlayerLink>(character, out var link)) return;
        frame.Global.HeroSlots.Add(link.Value.PlayerRef);

        // A hero that comes after the time-out is one more than were expected.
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
