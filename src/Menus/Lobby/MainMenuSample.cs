namespace Gorvash.Menus;

/// <summary>The lobby with every entry that there is.</summary>
abstract class MainMenuSample(string name, MainMenuUIModel model) : MenuSample<MainMenuView>(name, MainMenuLayout.Build)
{
    protected static readonly MainMenuUIModel Veteran = new(
        new UserProfileUIModel("Marlow", 1284, GorvashLeaguesUISettings.GetLeagueVisualSettings("moon"), HasSeasonPass: false),
        "SKIN_DIZ_DEFAULT",
        HeroProgressUIModel.TestHeroProgressUIModel,
        new MatchControlUIModel(eMatchControlState.PLAY),
        ShowsCurrencies: true);

    protected virtual bool Shows(LobbyEntry entry) =>
        entry.Place is not (LobbyPlace.MatchRewards or LobbyPlace.LeaveParty or LobbyPlace.QuickChat);

    protected override void Fill(MainMenuView view)
    {
        view.SetData(model);
        view.RefreshButtonsVisibility(Shows);
        foreach (var entry in view.Entries) entry.Preview();
    }
}

sealed class LobbySample() : MainMenuSample("lobby", Veteran);

sealed class NewLobbySample() : MainMenuSample("lobby-new", Veteran with
{
    Profile = new("Wilhelmina_Wombat", 0, GorvashLeaguesUISettings.GetLeagueVisualSettings("copper"), HasSeasonPass: true),
    SkinId = "SKIN_ZODO_DEFAULT",
    MatchControl = new(eMatchControlState.PLAY, ShouldShowPlayMessage: true),
})
{
    protected override bool Shows(LobbyEntry entry) =>
        entry.Place is LobbyPlace.MatchRewards or LobbyPlace.Settings or LobbyPlace.HeroRoad or LobbyPlace.TrophyRoad;
}

sealed class LobbyWithoutHostSample()
    : MainMenuSample("lobby-host-away", Veteran with { MatchControl = new(eMatchControlState.HOST_AWAY) });

sealed class ReadyLobbySample() : MainMenuSample("lobby-ready", Veteran with { MatchControl = new(eMatchControlState.CANCEL) })
{
    protected override bool Shows(LobbyEntry entry) => entry.Place != LobbyPlace.MatchRewards;
}
