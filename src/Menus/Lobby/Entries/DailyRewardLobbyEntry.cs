using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed class DailyRewardLobbyEntry() : LobbyEntry(LobbyPlace.DailyReward)
{
    DailyRewardWidget _widget = null!;

    [Inject] public GorvashGameStaticModel GameData { private get; init; } = null!;

    [Inject] public GorvashHollowkinsUserModel User { private get; init; } = null!;

    [Inject] public ITimeProvider Clock { private get; init; } = null!;

    public override bool IsAvailable => Limit > 0;

    GameMatchConfigStaticModel? Config => GameData.matchConfig.Find(GameMatchConfigStaticModel.DefaultId);

    int Limit => Config?.gorvashPointsDailyLimit ?? 0;

    int Left => Limit - User.EndMatchGorvashPoints;

    public override Node Build() => DailyRewardWidget.Layout().As(out _widget);

    public override void Preview() => _widget.SetData(new DailyRewardUIModel(() => 4920, 5000, () => 5 * 3600 + 12 * 60));

    public override void Refresh() => _widget.SetData(new DailyRewardUIModel(
        () => Left, Limit, () => User.GetNextEndMatchGorvashPointsReset() - Clock.Time));
}

/// <summary>`Time` returns the seconds until the limit is reset, which can happen while the widget is visible.</summary>
sealed record DailyRewardUIModel(Func<int> AvailableRewardsAmount, int MaxRewardsAmount, Func<int> Time);

/// <summary>How many season points matches can still pay today.</summary>
sealed class DailyRewardWidget : PooledWidget<DailyRewardUIModel>
{
    public const float Height = 80;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Label Amounts = null!, Timer = null!;

    int _shownTime;

    public static Node Layout()
    {
        var widget = new DailyRewardWidget();
        var line = Place.Item(Place.Hug, 32);
        return Panels.Plate("DailyReward", Theme.Glass, Place.Right(Place.Hug, Height)).With(
            widget, new VerticalLayout(0) { Padding = new Edges(16, 8), Align = Align.Centre }).Holding(
            Panels.Row("Title", line, gap: 10).Holding(
                Pictures.Icon(eResource.GORVASH_POINTS.Look().Icon, 26),
                Labels.Plain("UI_DAILY_REWARD_TITLE", Theme.Tiny, line, colour: Theme.Secondary)),
            Panels.Row("Points", line, gap: 14).Holding(
                Labels.Blank("Amounts", Theme.Tiny, line).As(out widget.Amounts),
                Labels.Blank("Timer", Theme.Tiny, line, colour: Theme.Secondary).As(out widget.Timer)));
    }

    public override void RefreshData()
    {
        Amounts.Text = $"{Model.AvailableRewardsAmount().ToDotSeparated()}/{Model.MaxRewardsAmount.ToDotSeparated()}";
        _shownTime = Model.Time();
        Timer.Text = _texts.Get("UI_DAILY_REWARD_TIMER", _shownTime.ToShortReadableTime(_texts, maxTimeUnits: 2));
    }

    protected override void TickInternal(float deltaTime)
    {
        if (Model is not null && Model.Time() != _shownTime) RefreshData();
    }
}
