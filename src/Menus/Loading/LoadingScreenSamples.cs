using Autofac;
using Gorvash.Client;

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

/// <summary>The player's line is cut while the match is prepared.</summary>
sealed class LostTouchWhileLoadingSample()
    : MenuSample<LoadingScreenMenuView>("lost-touch-loading", LoadingScreenLayout.Build), ISample, IMatchLines
{
    public float ShotAfter => 10;

    public bool IsReconnecting => true;

    public PlayerLine LineOf(int player) => PlayerLine.Heard;

    public override void Install(ContainerBuilder builder)
    {
        base.Install(builder);
        builder.RegisterInstance<IMatchLines>(this);
    }

    protected override void Fill(LoadingScreenMenuView view) =>
        view.SetData(new GameplayLoadingScreenUIModel(CurrentPlayers: 4, MaxPlayers: 4, "SKIN_ZODO_DEFAULT"));
}
