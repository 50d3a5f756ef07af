namespace Gorvash.Menus;

/// <summary>Up while a match is being searched for and prepared.</summary>
sealed class LoadingScreenMenuController(IUILoadingScreenService search)
    : GorvashMenuController<LoadingScreenMenuView>(LoadingScreenLayout.Build)
{
    public void Reset() => Menu.SetData(search.GetModel());

    /// <summary>The room is closed: there is no way back.</summary>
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
