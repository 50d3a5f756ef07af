/*
 * Serves rankings from a shared cache and asks the server only when a board's last fetch is too
 * old. RankingsSystem.Retrieve checks the age, picks one of four calls by board, and answers from
 * the store once the reply has been read into it. This works because the calls and RankingsSystem
 * get the same GorvashRankingController from the container.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>The shared cache of rankings, refreshed from the server.</summary>
public sealed class GorvashRankingController(RankingSettings settings, TimeProvider clock, CallFactory callFactory)
    : RankingController<GorvashRankingModel>(settings, clock)
{
    /// <summary>
    /// Doesn't touch the fetch times in RankingsSystem, so a refresh doesn't postpone the next
    /// fetch there.
    /// </summary>
    public override void RefreshRanking(string id, Action? onSuccess = null, Action? onError = null) =>
        callFactory.Create<CallRefreshRanking>().Call(_ => onSuccess?.Invoke(), _ => onError?.Invoke());
}

/// <summary>Fetches rankings from the server, but each of them at most once within `RankingSettings.ExpirationDuration`.</summary>
public sealed class RankingsSystem(
    GorvashRankingController store,
    RankingSettings settings,
    GorvashHollowkinsUserModel user,
    ITimeProvider serverTime,
    CallFactory calls)
{
    /// <summary>
    /// Server time in seconds of each board's last successful fetch, by board id. A failed fetch
    /// leaves it unchanged, so the next Retrieve tries again.
    /// </summary>
    readonly Dictionary<string, int> _fetchedAt = [];

    /// <summary>Returns whether a board must be fetched again. A fetch in the future means that the clock was corrected since.</summary>
    public bool Expired(RankingBoard board) => !_fetchedAt.TryGetValue(board.IdFor(user.Country), out var fetchedAt)
        || serverTime.Time < fetchedAt
        || fetchedAt + settings.ExpirationDuration.TotalSeconds < serverTime.Time;

    /// <summary>Answers at once, unless the board has expired.</summary>
    public void Retrieve(RankingBoard board, Action<GorvashRankingModel> onSuccess, Action? onFailure = null)
    {
        // Taken before the call, so that the fetch time and the answer use one key even if the
        // user's country changes meanwhile.
        var id = board.IdFor(user.Country);
        // A board missing from the store yields a new model with position -1, so the handler never
        // gets null.
        void Answer() => onSuccess(store.Rankings.GetValueOrDefault(id) ?? new() { Position = -1 });

        // With a duration of 20, a board fetched at 100 is answered from the store until 120 and
        // fetched again from 121.
        if (!Expired(board))
        {
            Answer();
            return;
        }

        CallFor(board).Call(
            _ =>
            {
                // Noted before answering, so that a handler which calls Retrieve again finds the
                // board fresh.
                _fetchedAt[id] = serverTime.Time;
                Answer();
            },
            _ => onFailure?.Invoke());
    }

    CallRetrieveRanking CallFor(RankingBoard board)
    {
        // No hero means a ranking of users. A board with a hero and IsLocal true gets
        // CallRetrieveLocalHeroRanking.
        CallRetrieveRanking call = (board.HeroId, board.IsLocal) switch
        {
            (null, false) => calls.Create<CallRetrieveGlobalUsersRanking>(),
            (null, true) => calls.Create<CallRetrieveLocalUsersRanking>(),
            (_, false) => calls.Create<CallRetrieveGlobalHeroRanking>(),
            (_, true) => calls.Create<CallRetrieveLocalHeroRanking>(),
        };
        if (board.HeroId is { } hero) call.AddParameter(Wire.RetrieveRanking.Hero, hero);
        return call;
    }
}

abstract class CallRetrieveRanking(CallContext context, IRankingController store, string path) : CallSessionBinded(context, path)
{
    [JsonProperty(Wire.RetrieveRanking.RankingData)] public IRankingController RankingData => store;
}

sealed class CallRetrieveGlobalUsersRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.UsersGlobalPath);

sealed class CallRetrieveLocalUsersRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.UsersLocalPath);

sealed class CallRetrieveGlobalHeroRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.HeroGlobalPath);

sealed class CallRetrieveLocalHeroRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.HeroLocalPath);

public sealed class CallRefreshRanking(CallContext context, IRankingController rankings)
    : CallSessionBinded(context, Wire.RefreshRanking.Path)
{
    [JsonProperty(Wire.RetrieveRanking.RankingData)] public IRankingController RankingData => rankings;
}

sealed class DIRankingInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        // Shorter than a match, so that a ranking opened after a match shows its trophies.
        builder.RegisterInstance(new RankingSettings { ExpirationDuration = TimeSpan.FromSeconds(20) });
        // Both registrations yield one instance: the calls fill it as IRankingController, and
        // RankingsSystem reads it by its own type.
        builder.RegisterType<GorvashRankingController>().AsSelf().As<IRankingController>().SingleInstance();
        // Shared because it holds the fetch times.
        builder.RegisterType<RankingsSystem>().SingleInstance();
    }
}
