using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// Fetches each ranking at most once in a while.
public sealed class RankingsSystem(
    GorvashRankingController store,
    RankingSettings settings,
    GorvashHollowkinsUserModel user,
    ITimeProvider serverTime,
    CallFactory calls)
{
    readonly Dictionary<string, int> _fetchedAt = [];

    public bool Expired(RankingBoard board) => !_fetchedAt.TryGetValue(board.IdFor(user.Country), out var fetchedAt)
        || fetchedAt + settings.ExpirationDuration.TotalSeconds < serverTime.Time;

    /// Answers at once, unless the board has expired.
    public void Retrieve(RankingBoard board, Action<GorvashRankingModel> onSuccess, Action? onFailure = null)
    {
        var id = board.IdFor(user.Country);
        void Answer() => onSuccess(store.Rankings.GetValueOrDefault(id) ?? new() { Position = -1 });

        if (!Expired(board))
        {
            Answer();
            return;
        }

        CallFor(board).Call(
            _ =>
            {
                _fetchedAt[id] = serverTime.Time;
                Answer();
            },
            _ => onFailure?.Invoke());
    }

    CallRetrieveRanking CallFor(RankingBoard board)
    {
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

sealed class RankingsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) => builder.RegisterType<RankingsSystem>().SingleInstance();
}
