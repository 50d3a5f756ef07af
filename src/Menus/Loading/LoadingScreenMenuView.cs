namespace Gorvash.Menus;

sealed class LoadingScreenMenuView : GorvashMenuView
{
    [Assigned] internal BatchedWidgetsPool<SeatWidget, Seat> Seats = null!;
    [Assigned] internal Label ProgressLabel = null!;
    [Assigned] internal GorvashButton SoloModeButton = null!, CancelButton = null!;

    IGameplayLoadingScreenUIModel _model = null!;
    int? _shownPlayers;
    bool _isSoloOffered;

    public void SetData(IGameplayLoadingScreenUIModel model)
    {
        _model = model;
        _shownPlayers = null;
        Seats.Show(Enumerable.Range(0, model.MaxPlayers).Select(SeatAt));
        HideSoloModeOption();
        EnableButtons();
        RefreshNumberOfPlayers();
    }

    public void ShowSoloModeOption() => _isSoloOffered = true;

    public void HideSoloModeOption() => _isSoloOffered = false;

    public void EnableButtons() => SoloModeButton.Interactable = CancelButton.Node.Active = true;

    public void DisableButtons() => SoloModeButton.Interactable = CancelButton.Node.Active = false;

    public override bool IsDeadEnd => true;

    public bool CanBeCancelled => CancelButton.Node.Active;

    protected override void TickInternal(float deltaTime) => RefreshNumberOfPlayers();

    /// <summary>Shows the number of players. Once there is a second one, the search can't be cancelled, even if that one leaves.</summary>
    void RefreshNumberOfPlayers()
    {
        if (_model.CurrentPlayers >= 2) CancelButton.Node.Active = false;
        SoloModeButton.Node.Active = _isSoloOffered && _model.CurrentPlayers < 2;
        if (_model.CurrentPlayers == _shownPlayers) return;

        _shownPlayers = _model.CurrentPlayers;
        ProgressLabel.Text = Texts.Get("UI_SEARCHING_PLAYERS", _model.CurrentPlayers, _model.MaxPlayers);
        foreach (var (index, seat) in Seats.Widgets.Index()) seat.SetData(SeatAt(index));
    }

    Seat SeatAt(int index) => index == 0
        ? new Seat(IsTaken: true, _model.SkinId)
        : new Seat(index < _model.CurrentPlayers, _model.OtherSkins.ElementAtOrDefault(index - 1));
}

/// <summary>A player's place in the match. `SkinId` is null for strangers, whose heroes aren't known before the match.</summary>
readonly record struct Seat(bool IsTaken, string? SkinId);

/// <summary>A toy on a podium. It is unlit until a player is found for this place.</summary>
sealed class SeatWidget : PooledWidget<Seat>
{
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal Node Light = null!;

    public override void RefreshData()
    {
        if (Model.IsTaken && !Light.Active) Hero.Node.Punch(.15f, .4f);
        Light.Active = Model.IsTaken;
        Hero.Show(Model.SkinId, Model.IsTaken ? ToyMood.Idle : ToyMood.Unlit);
    }
}
