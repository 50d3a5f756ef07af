namespace Gorvash.Menus;

/// The way to the next reward of the trophy road, and how many wait to be claimed.
sealed class EloRewardsLobbyEntry() : LobbyEntry<EloRewardsMenuController>(LobbyPlace.TrophyRoad)
{
    IconWidget _prize = null!;
    ProgressBarWidget _bar = null!;

    public required EloRewardsUIService Road { private get; init; }

    public override Node Build() => LobbyPieces
        .ProgressPanel(Place, Pictures.Icon("icon_gift", 56).As(out _prize), Theme.Coins, out _, out _bar)
        .Holding(
            Pictures.Named("currency_trophy", Engine.UI.Place.At(92, 12, 32, 32)),
            Badges.Count(Badges.Corner(40, 40).Moved(16, 8)).When<EloRewardsUIService>());

    public override void Preview() => _bar.SetData(new ProgressBarUIModel(1284, 1400));

    public override void Refresh()
    {
        var goal = Road.NextLockedReward?.threshold ?? Road.CurrentTrophies;
        _prize.Load(Road.RewardIconName);
        _bar.SetData(new ProgressBarUIModel(Road.CurrentTrophies, goal));
    }
}
