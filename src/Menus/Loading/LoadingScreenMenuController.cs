namespace Gorvash.Menus;

/// <summary>The screen that is open while a match is searched for and prepared.</summary>
sealed class LoadingScreenMenuController(IUILoadingScreenService search)
    : GorvashMenuController<LoadingScreenMenuView>(LoadingScreenLayout.Build)
{
    public void Reset() => Menu.SetData(search.GetModel());

    /// <summary>Called when the players of the match are final. From then on, the search can't be cancelled.</summary>
    public void OnGameStartLocked() => Menu.DisableButtons();

    public override void OnMenuShowStarted() => Reset();

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.SoloModeButton, OnSoloModeButtonClicked);
        On(Menu.CancelButton, OnCancelButtonClicked);
    }

    void OnSoloModeButtonClicked()
    {
        search.ActivateSoloMode();
        Menu.DisableButtons();
        Log.Info("SOLO MODE!!");
    }

    void OnCancelButtonClicked()
    {
        Log.Info("CANCEL!!");
        search.CancelMatchMaking();
    }
}
