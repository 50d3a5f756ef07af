using Gorvash.Client.Backend;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

/// One match after the other on this machine, the player against three pilots.
public sealed class QuickMatch : Component
{
    /// Seconds that the ranking takes to hide the arena.
    const float CoveredAfter = 0.4f;

    static readonly Lazy<MatchContent> LoadedContent = new(MatchContent.Load);

    [Inject] readonly SimulationRunner runner = null!;
    [Inject] readonly IGameplaySceneLoader scenes = null!;
    [Inject] readonly MatchResultCacheService results = null!;
    [Inject] readonly MatchRoom room = null!;
    [Inject] readonly Texts texts = null!;
    [Inject] readonly GorvashGameStaticModel gameData = null!;
    [Inject(Optional = true)] readonly QuickMatchSettings? given = null;
    [Inject(Optional = true)] readonly UserModel? user = null;

    /// What came with the program. It never changes and is slow to load, so all matches share it.
    public static MatchContent Content => LoadedContent.Value;

    /// Steers the player's hero in place of the player.
    public IPilot? Autopilot { get; init; }

    public Func<RuntimeConfig, MatchRules> Rules { get; init; } = config => new MatchRules(config);

    protected override void OnCreated() => Node.Add(MatchVeil.Template());

    protected override void OnEnabled() => StartRoutine(PlayOn(given ?? new QuickMatchSettings()));

    protected override void OnDisabled() => runner.Stop();

    IEnumerator<Wait> PlayOn(QuickMatchSettings settings)
    {
        // The numbers of heroes are the server's to say; only arena and prototypes are the program's own.
        var content = Content.With(gameData);
        for (var played = 0; ; played++)
        {
            var hero = settings.Hero ?? content.HeroIds[played % content.HeroIds.Count];
            Start(content, hero, unchecked(settings.Seed + played), settings.LagMs);
            scenes.LoadGameplayScene();
            if (Autopilot is not null) Tree.FindScene(GameplayScene.Name)!.Root.GetInChildren<SteeringHint>()!.Node.Active = false;

            // Nobody should hear the others fight on behind the ranking.
            var earlier = results.Last;
            yield return Wait.Until(() => !ReferenceEquals(results.Last, earlier));
            yield return Wait.Seconds(GameplayMatchEventsListener.RankingDelay + CoveredAfter);
            runner.Stop();
            yield return Wait.Until(() => !scenes.IsGameplaySceneLoaded);
        }
    }

    void Start(MatchContent content, string hero, int seed, int lagMs)
    {
        var name = user is null ? texts.Get("UI_GUEST_NAME") : UserNameUtils.GetName(user.Nick.Value);
        var lagTicks = Math.Min((int)MathF.Round(lagMs / 1000f * Frame.TicksPerSecond), Session.MaxPrediction - 1);
        var session =
            LocalMatch.Start(content, Rules(MatchContent.Competitive(seed)), LocalMatch.Against(content, seed, name, hero), lagTicks);

        room.Seed = seed;
        runner.Start(session, lagMs > 0 ? () => lagMs : null);
        if (Autopilot is { } pilot) session.PollInput = player => pilot.Steer(session.Predicted, player);
    }
}
