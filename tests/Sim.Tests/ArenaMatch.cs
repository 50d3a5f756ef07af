using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

/// <summary>
/// A match with the game's real content. Its players do only what the test sends through
/// the session, as clients would. There are no enemy waves until a test starts them.
/// </summary>
public sealed class ArenaMatch : IDisposable
{
    public static readonly MatchContent Content = MatchContent.Load();

    readonly IDisposable _capture;

    public ArenaMatch(int players = 4, eGameModeType mode = eGameModeType.COMPETITIVE)
    {
        _capture = Log.Capture((_, line) => Logs.Add(line));
        var config = MatchContent.Competitive(seed: 1);
        config.GameModeSelected = mode;
        Session = new LocalSession(Content.NewContext(new MatchRules(config), players), [.. Enumerable.Range(0, players)]);
        Frame.SetEnabled<EnemySpawnSystem>(false);
        Session.Events.Subscribe<EventGameOver>(over => Results.Add((over.playerInfo.PlayerIndex, over.Reason)));
        Session.Events.Subscribe<EventStartGameplay>(_ => HasStarted = true);
        Session.Events.Subscribe<EventInitTutorial>(_ => HasStarted = true);
        Session.Events.Subscribe<EventShopOpen>(_ => LeaveShop());
        Session.Step();
    }

    public LocalSession Session { get; }
    public Frame Frame => Session.Verified;
    public List<string> Logs { get; } = [];
    public List<(int Slot, GameOverReason Reason)> Results { get; } = [];
    /// <summary>Keeps the players in each shop. By default, they are done with a shop as soon as it opens.</summary>
    public bool StaysInShops { get; init; }

    public bool HasStarted { get; private set; }

    /// <summary>Starts a match and returns it once the clock runs. The heroes stand in their corners, out of one another's reach.</summary>
    public static ArenaMatch Started(int players = 4, eGameModeType mode = eGameModeType.COMPETITIVE)
    {
        var match = new ArenaMatch(players, mode);
        match.Join([.. Enumerable.Range(0, players)]);
        match.Wait(seconds: 5);
        Assert.True(match.HasStarted);
        return match;
    }

    public EntityRef Hero(int slot) => PlayerLink.HeroOf(Frame, slot);

    public void SendHero(int slot, string hero = "HERO_ZUVOD")
    {
        Content.Assets.SendCharacterDynamicAsset(Session, slot, new HeroLoadout(hero));
        Session.Step();
    }

    public void Send(int slot, Command command)
    {
        Session.SendCommand(slot, command);
        Session.Step();
    }

    public void Join(params int[] slots)
    {
        foreach (var slot in slots) Join(slot, "HERO_ZUVOD");
    }

    public void Join(int slot, string hero) => Join(slot, new HeroLoadout(hero));

    public void Join(int slot, HeroLoadout hero)
    {
        Content.Assets.SendCharacterDynamicAsset(Session, slot, hero);
        Session.Step();
        Send(slot, new Game_PlayerReady { PlayerIndex = slot });
    }

    /// <summary>Lets these heroes join, the first one in slot 0.</summary>
    public void Join(string[] heroIds)
    {
        foreach (var (slot, heroId) in heroIds.Index())
        {
            SendHero(slot, heroId);
            Send(slot, new Game_PlayerReady { PlayerIndex = slot });
        }
    }

    public void Leave(int slot)
    {
        Session.Leave(slot);
        Session.Step();
    }

    public void Wait(int seconds)
    {
        for (var tick = 0; tick < seconds * Frame.TicksPerSecond; tick++) Session.Step();
    }

    public int[] Places(params EntityRef[] heroes)
    {
        Assert.True(Frame.TryGetSingleton<PlayerPositions>(out var found));
        var positions = found.Value;
        return [.. heroes.Select(hero => positions.GetPlayerPosition(Frame, hero))];
    }

    public void Dispose()
    {
        Session.Dispose();
        _capture.Dispose();
    }

    void LeaveShop()
    {
        if (StaysInShops) return;

        foreach (var hero in Frame.With<PlayerLink>())
            Session.SendCommand(Frame.Get<PlayerLink>(hero).PlayerRef, new Shop_ReadyToFinish { Character = hero });
    }
}
