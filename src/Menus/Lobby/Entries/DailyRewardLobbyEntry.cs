using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed class DailyRewardLobbyEntry() : LobbyEntry(LobbyPlace.DailyReward)
{
    DailyRewardWidget _widget = null!;

    public required GorvashGameStaticModel GameData { private get; init; }

    public required GorvashHollowkinsUserModel User { private get; init; }

    public required ITimeProvider Clock { private get; init; }

    public override bool IsAvailable => Limit > 0;

    int Limit => GameData.matchConfig.Find("default")?.gorvashPointsDailyLimit ?? 0;

    public override Node Build() => DailyRewardWidget.Layout().As(out _widget);

    public override void Preview() => _widget.SetData(new DailyRewardUIModel(() => 140, 200, () => 5 * 3600 + 12 * 60));

    public override void Refresh() => _widget.SetData(new DailyRewardUIModel(
        () => Limit - User.EndMatchGorvashPoints, Limit, () => User.GetNextEndMatchGorvashPointsReset() - Clock.Time));
}
