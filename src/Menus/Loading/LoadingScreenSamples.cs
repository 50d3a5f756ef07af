namespace Gorvash.Menus;

sealed class LoadingScreenSample() : MenuSample<LoadingScreenMenuView>("search", LoadingScreenLayout.Build)
{
    protected override void Fill(LoadingScreenMenuView view)
    {
        view.SetData(new GameplayLoadingScreenUIModel(CurrentPlayers: 1, MaxPlayers: 4, "SKIN_DIZ_DEFAULT")
        {
            Awaited = new(["Tinka"], Seconds: 7),
        });
    }
}

sealed class AwaitedFriendsSample() : MenuSample<LoadingScreenMenuView>("search-friends", LoadingScreenLayout.Build)
{
    protected override void Fill(LoadingScreenMenuView view) =>
        view.SetData(new GameplayLoadingScreenUIModel(CurrentPlayers: 2, MaxPlayers: 4, "SKIN_DIZ_DEFAULT")
        {
            Awaited = new(["WilhelminaWomba", "Tinka"], Seconds: 10),
        });
}

sealed class FillingRoomSample() : MenuSample<LoadingScreenMenuView>("search-found", LoadingScreenLayout.Build)
{
    protected override void Fill(LoadingScreenMenuView view) =>
        view.SetData(new GameplayLoadingScreenUIModel(CurrentPlayers: 3, MaxPlayers: 4, "SKIN_ZODO_DEFAULT"));
}
