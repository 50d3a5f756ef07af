namespace Gorvash.Menus;

sealed class LoadingScreenSample() : MenuSample<LoadingScreenMenuView>("search", LoadingScreenLayout.Build)
{
    protected override void Fill(LoadingScreenMenuView view)
    {
        view.SetData(new GameplayLoadingScreenUIModel(CurrentPlayers: 1, MaxPlayers: 4, "SKIN_DIZ_DEFAULT"));
        view.ShowSoloModeOption();
    }
}

sealed class FillingRoomSample() : MenuSample<LoadingScreenMenuView>("search-found", LoadingScreenLayout.Build)
{
    protected override void Fill(LoadingScreenMenuView view) =>
        view.SetData(new GameplayLoadingScreenUIModel(CurrentPlayers: 3, MaxPlayers: 4, "SKIN_ZODO_DEFAULT"));
}
