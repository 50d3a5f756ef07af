namespace Gorvash.Menus;

/// The way to the next reward of the trophy road, and how many wait to be claimed.
sealed class EloRewardsLobbyEntry() : LobbyEntry<EloRewardsMenuController>(LobbyPlace.TrophyRoad)
{
    IconWidget _prize = null!;
    Label _title = null!;
    ProgressBarWidget _bar = null!;

    [Inject] public EloRewardsUIService Road { private get; init; } = null!;

    [Inject] public Texts Texts { private get; init; } = null!;

    public override Node Build() => LobbyPieces
        .ProgressPanel(Place, Pictures.Icon("icon_gift", 56).As(out _prize), Theme.Coins, out _title, out _bar)
        .Holding(Badges.Count(Badges.Corner(40, 40).Moved(16, 8)).When<EloRewardsUIService>());

    public override void Preview() => Show("Trophy road", new ProgressBarUIModel(1284, 1400));

    public override void Refresh()
    {
        var goal = Road.NextLockedReward?.threshold ?? Road.CurrentTrophies;
        _prize.Load(Road.RewardIconName);
        Show(Texts.Get("UI_TROPHY_ROAD_TITLE"), new ProgressBarUIModel(Road.CurrentTrophies, goal));
    }

    void Show(string title, ProgressBarUIModel progress)
    {
        _title.Text = title;
        _bar.SetData(progress);
    }
}
