namespace Gorvash.Sim;

/// <summary>What decides the final places: the number of players, and the heroes that have been defeated so far.</summary>
[FrameData(881)]
public partial struct PlayerPositions : ISingleton
{
    /// <summary>Number of players in the match.</summary>
    public int playerCount;
    /// <summary>Heroes in the order they were defeated.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> playersDefeated;

    /// <summary>Counts the players who take a place: those with a living hero, and those already defeated.</summary>
    public void Initialize(Frame frame) => playerCount = frame.Count<PlayerLink>() + frame.Resolve(playersDefeated).Count;

    /// <summary>Records a defeat. Must be called while the defeated entity still exists.</summary>
    public void OnPlayerDefeated(Frame frame, EntityRef entity)
    {
        if (!frame.Has<Character>(entity)) return;

        // Counts the players again, since a defeat can come before the first shop, or after a latecomer has joined.
        Initialize(frame);
        frame.Resolve(playersDefeated).Add(entity);
    }

    /// <summary>
    /// Returns the hero's place, 1 for the best. The living rank by points, the defeated below them by how long they lasted.
    /// </summary>
    public readonly int GetPlayerPosition(Frame frame, EntityRef hero)
    {
        if (!frame.Exists(hero)) return GetDeadPlayerPosition(frame, hero);

        Span<EntityRef> living = stackalloc EntityRef[frame.Count<CharacterCurrencies>()];
        var count = 0;
        foreach (var entity in frame.With<CharacterCurrencies>()) living[count++] = entity;
        SortByPoints(frame, living);
        return living.IndexOf(hero) is var index and >= 0 ? index + 1 : -1;
    }

    public readonly int GetDeadPlayerPosition(Frame frame, EntityRef hero) => playerCount - frame.Resolve(playersDefeated).IndexOf(hero);

    /// <summary>Whether the places can no longer change: the match is over, or no hero is left.</summary>
    public static bool AreFinal(Frame frame) => frame.Global.IsGameOver || (frame.Global.AllPlayersReady && frame.Count<PlayerLink>() == 0);

    /// <summary>
    /// Returns the place, counted from 0, that a player would get by leaving now: behind all heroes that are still alive.
    /// Null if leaving costs nothing: the match isn't running, or the player's hero is defeated or the last one alive.
    /// </summary>
    public static int? OnLeaving(Frame frame, PlayerRef player)
    {
        var isPlaying = frame.Global.AllPlayersReady && !frame.Global.IsGameOver && frame.Exists(PlayerLink.HeroOf(frame, player));
        return isPlaying && frame.Count<PlayerLink>() - 1 is > 0 and var others ? others : null;
    }

    /// <summary>Logs the place of every hero, for developers: the living first, then the defeated.</summary>
    public readonly void PrintAllCharacterPositions(Frame frame)
    {
        foreach (var hero in frame.With<Character>()) frame.LogInfo($"#Positions# {hero} is in position {GetPlayerPosition(frame, hero)}");
        foreach (var hero in frame.Resolve(playersDefeated))
            frame.LogInfo($"#Positions# {hero} was defeated in position {GetDeadPlayerPosition(frame, hero)}");
    }

    /// <summary>
    /// Sorts heroes by points, highest first. Heroes with equal points keep their order, except when there
    /// are exactly three: their fixed sequence of swaps can reverse two equal heroes if the third is better.
    /// Results depend on this, so it must stay as it is.
    /// </summary>
    public static void SortByPoints(Frame frame, Span<EntityRef> heroes)
    {
        if (heroes.Length == 3)
        {
            Exchange(frame, ref heroes[0], ref heroes[1]);
            Exchange(frame, ref heroes[0], ref heroes[2]);
            Exchange(frame, ref heroes[1], ref heroes[2]);
            return;
        }

        for (var next = 1; next < heroes.Length; next++)
        {
            for (var at = next; at > 0; at--) Exchange(frame, ref heroes[at - 1], ref heroes[at]);
        }
    }

    internal static int AmountOf(Frame frame, EntityRef hero, eGameplayCurrencyType type) =>
        frame.TryGet<CharacterCurrencies>(hero, out var currencies) ? currencies.Value.GetAmount(type) : 0;

    static void Exchange(Frame frame, ref EntityRef earlier, ref EntityRef later)
    {
        if (AmountOf(frame, later, eGameplayCurrencyType.POINTS) > AmountOf(frame, earlier, eGameplayCurrencyType.POINTS))
            (earlier, later) = (later, earlier);
    }
}
