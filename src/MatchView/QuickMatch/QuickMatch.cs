using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The command line's options for quick matches.</summary>
public sealed record QuickMatchSettings
{
    /// <summary>Id of the player's hero. If null, each match takes the next hero.</summary>
    public string? Hero { get; init; }

    /// <summary>Seed of the first match. It grows by 1 with each further match.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>The player's trophies, whose league decides on bots and arenas. If null, `QuickMatch.UsualElo` is used.</summary>
    public int? Elo { get; init; }

    /// <summary>
    /// Whether the opponents are pilots instead of bots. With a lag, pilots' input is mispredicted like that of players on other machines.
    /// Bots are part of the rules, and never mispredicted.
    /// </summary>
    public bool AgainstPilots { get; init; }

    public int LagMs { get; init; }
}

/// <summary>One match after the other on this machine, the player against three bots.</summary>
public sealed class QuickMatch : Component
{
    [Inject] readonly SimulationRunner _runner = null!;
    [Inject] readonly IGameplaySceneLoader _scenes = null!;
    [Inject] readonly MatchRoom _room = null!;
    [Inject] readonly Texts _texts = null!;
    [Inject] readonly GorvashGameStaticModel _gameData = null!;
    [Inject(Optional = true)] readonly QuickMatchSettings? _given = null;
    [Inject(Optional = true)] readonly UserModel? _user = null;

    public static MatchContent Content => MatchContent.BuiltIn;

    /// <summary>Steers the player's hero in place of the player.</summary>
    public IPilot? Autopilot { get; init; }

    /// <summary>The player's trophies if the settings have none.</summary>
    public int UsualElo { get; init; }

    public Func<RuntimeConfig, MatchRules> Rules { get; init; } = config => new MatchRules(config);

    protected override void OnCreated() => Node.Add(MatchVeil.Template());

    protected override void OnEnabled() => StartRoutine(PlayOn(_given ?? new QuickMatchSettings()));

    protected override void OnDisabled() => _runner.Stop();

    IEnumerator<Wait> PlayOn(QuickMatchSettings settings)
    {
        // Heroes' stats come from the server's game data; only arena and prototypes come with the program.
        var content = Content.With(_gameData);
        for (var played = 0; ; played++)
        {
            var hero = settings.Hero ?? content.HeroIds[played % content.HeroIds.Count];
            Start(content, hero, unchecked(settings.Seed + played), settings);
            _scenes.LoadGameplayScene();
            if (Autopilot is not null)
                Tree.FindScene(GameplayScene.SCENE_NAME_GAMEPLAY)!.Root.GetInChildren<SteeringHint>()!.Node.Active = false;

            yield return Wait.Until(() => !_scenes.IsGameplaySceneLoaded);
        }
    }

    void Start(MatchContent content, string hero, int seed, QuickMatchSettings settings)
    {
        var lagMs = settings.LagMs;
        var elo = settings.Elo ?? UsualElo;
        var name = _user is null ? _texts.Get("UI_GUEST_NAME") : UserNameUtils.GetName(_user.Nick.Value);
        var lagTicks = Math.Min((int)MathF.Round(lagMs / 1000f * Frame.TicksPerSecond), Session.MaxPrediction - 1);
        var seats = settings.AgainstPilots ? LocalMatch.Against(content, seed, name, hero) : [new Seat(name, hero)];
        var free = Sim.Input.MAX_COUNT - seats.Length;
        var bots = LocalMatch.Bots(content, seed, elo, seats.Length, free);
        var session = LocalMatch.Start(content, Rules(content.Competitive(seed, elo, bots)), seats, lagTicks, bots);

        _room.Seed = seed;
        _room.AverageElo = elo;
        _runner.Start(session, lagMs > 0 ? () => lagMs : null);
        if (Autopilot is { } pilot) session.PollInput = player => Fly(pilot, session, player);
    }

    static uint Fly(IPilot pilot, Session session, PlayerRef player)
    {
        if (pilot.Order(session.Predicted, player) is { } command) session.SendCommand(player, command);
        return pilot.Steer(session.Predicted, player);
    }
}
