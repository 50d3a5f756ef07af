namespace Gorvash.Menus;

/// <summary>The trophy road in the lobby, with the progress to the next reward and the number of rewards to claim.</summary>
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

    public override void Preview() => Show("Trophy road", from: 1200, trophies: 1284, goal: 1400);

    public override void Refresh()
    {
        _prize.Load(Road.GetCurrentClaimableRewardIconName());
        var title = Texts.Get("UI_TROPHY_ROAD_TITLE");
        var trophies = Road.GetCurrentTrophies();
        if (Road.GetNextLockedReward() is { threshold: var goal }) Show(title, Road.GetLastReachedReward(), trophies, goal);
        else Show(title, from: 0, trophies, goal: trophies);
    }

    /// <summary>The bar begins at the last reward, or it would always be nearly full. Its label shows all the player's trophies.</summary>
    void Show(string title, int from, int trophies, int goal)
    {
        _title.Text = title;
        _bar.SetData(new ProgressBarUIModel(Math.Max(0, trophies - from), goal - from));
        _bar.SetProgressLabel(trophies, goal);
    }
}
