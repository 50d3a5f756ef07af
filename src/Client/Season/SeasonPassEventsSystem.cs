using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The player has been moved into another season while the game was open.</summary>
public sealed record OnSeasonPassStarted(string SeasonId) : IMessageBusEvent;

/// <summary>The season, its points or its quests have changed.</summary>
public sealed record OnSeasonPassRefreshed : IMessageBusEvent;

public sealed record OnSeasonPassRewardClaimed(IReadOnlyList<Prize> Prizes, string? Icon) : IMessageBusEvent;

/// <summary>The player has bought the premium pass. `Prizes` are those of premium quests that were already completed.</summary>
public sealed record OnSeasonPassPurchased(IReadOnlyList<Prize> Prizes) : IMessageBusEvent;

/// <summary>
/// The seasons of the game data. Asks the server for an update when a season should start or end, or when new
/// quests are due. Only the server decides which season the player is in, and any of its replies can change it.
/// </summary>
public sealed class SeasonPassEventsSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    PlayerResourcesService resources,
    CallFactory calls,
    ITimeProvider time,
    IMessageBus bus) : IGameService
{
    const int REFRESH_DELAY = 60;

    List<SeasonPassEventController> _seasons = [];
    (string Id, int Start) _knownRun;
    int _knownDeal, _lastRefresh, _lastLook;

    public GameFeature Feature => GameFeature.SeasonPass;

    public SeasonPassEventController? CurrentActiveSeasonPass => _seasons.Find(season => season.IsOnGoing);

    public bool IsSeasonPassActive => CurrentActiveSeasonPass is not null;

    public bool IsPremiumPassUnlocked => CurrentActiveSeasonPass is { IsPremiumPassUnlocked: true };

    (string Id, int Start) Run => (records.SeasonPass?.Id ?? "", records.SeasonPass?.StartDate ?? 0);

    /// <summary>Returns the time at which the next quests are due or the season ends, in Unix seconds.</summary>
    int GetNextDailyQuestsRefresh() => CurrentActiveSeasonPass is { } season
        ? season.StaticModel.QuestGroupIds().Select(EndOfGroup).Append(season.EndDate).Min()
        : int.MaxValue;

    public void Initialize()
    {
        _seasons = [.. game.seasonPass.Values.Select(Create)];
        _knownRun = Run;
        _knownDeal = GetNextDailyQuestsRefresh();
        _lastRefresh = 0;
    }

    public void Tick(float deltaTime)
    {
        var now = time.Time;
        if (now == _lastLook) return;

        _lastLook = now;
        AnnounceChanges();

        // Compare with `>`, and so wait for one more second, to be sure that the server's clock has reached that time too.
        var isDue = IsSeasonPassActive
            ? now > GetNextDailyQuestsRefresh()
            : _seasons.Any(season => season.StaticModel.StartOfRunAt(now) is not null);

        // If the last refresh lies in the future, the clock has been corrected since, and the delay doesn't apply.
        if (!isDue || now - _lastRefresh is >= 0 and < REFRESH_DELAY) return;

        _lastRefresh = now;
        calls.Send<CallRefreshSeasonPass>(
            call => (call.Time, call.IsQuiet) = (now, true),
            _ => AnnounceChanges(),
            call => Log.Error("CallRefreshSeasonPass failed with code: " + call.ErrorCode));
    }

    public void Dispose() => _seasons = [];

    public override string ToString() =>
        "#SEASON PASS SYSTEM#" + (CurrentActiveSeasonPass is { } season ? "Event active " + season.Id : "\n No event active");

    int EndOfGroup(string id) => records.QuestGroups.GetValueOrDefault(id)?.EndDate ?? int.MaxValue;

    void AnnounceChanges()
    {
        var before = _knownRun;
        if (before == Run && _knownDeal == GetNextDailyQuestsRefresh()) return;

        _knownRun = Run;
        _knownDeal = GetNextDailyQuestsRefresh();
        if (before != Run && before.Id != "") Log.Info("#SEASON PASS# event finished " + before.Id);
        if (before != Run && IsSeasonPassActive)
        {
            Log.Info("#SEASON PASS# event started " + Run.Id);
            bus.Notify(new OnSeasonPassStarted(Run.Id));
        }

        Log.Info("#SEASON PASS# Refreshed");
        bus.Notify(new OnSeasonPassRefreshed());
    }

    SeasonPassEventController Create(GameSeasonPassEventStaticModel season)
    {
        foreach (var id in season.rewards ?? [])
            if (game.GetSeasonPassReward(id) is null) Log.Error("#SEASON PASS REWARDS# No static model found for " + id);

        return new SeasonPassEventController(season, new SeasonPassRewardsSubController(season, game), records, resources);
    }
}

sealed class SeasonPassInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SeasonPassEventsSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<SeasonPassRemoteService>().SingleInstance();
    }
}
