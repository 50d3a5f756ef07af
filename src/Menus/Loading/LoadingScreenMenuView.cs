using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed class LoadingScreenMenuView : GorvashMenuView
{
    [Assigned] internal BatchedWidgetsPool<SeatWidget, Seat> Seats = null!;
    [Assigned] internal Label ProgressLabel = null!, AwaitedLabel = null!;
    [Assigned] internal GorvashButton SoloModeButton = null!, PlayNowButton = null!, CancelButton = null!;

    IGameplayLoadingScreenUIModel _model = null!;
    int? _shownPlayers;
    RelayReport.FriendsAwaited? _shownAwaited;
    bool _isSoloOffered;

    internal override ePartyActivity PartyActivity => ePartyActivity.NONE;

    public void SetData(IGameplayLoadingScreenUIModel model)
    {
        _model = model;
        (_shownPlayers, _shownAwaited) = (null, null);
        Seats.Show(Enumerable.Range(0, model.MaxPlayers).Select(SeatAt));
        HideSoloModeOption();
        EnableButtons();
        RefreshNumberOfPlayers();
        RefreshAwaited();
    }

    public void ShowSoloModeOption() => _isSoloOffered = true;

    public void HideSoloModeOption() => _isSoloOffered = false;

    public void EnableButtons() => SoloModeButton.Interactable = PlayNowButton.Interactable = CancelButton.Node.Active = true;

    public void DisableButtons() => SoloModeButton.Interactable = PlayNowButton.Interactable = CancelButton.Node.Active = false;

    public override bool IsDeadEnd => true;

    public bool CanBeCancelled => CancelButton.Node.Active;

    protected override void TickInternal(float deltaTime)
    {
        RefreshNumberOfPlayers();
        RefreshAwaited();
    }

    /// Nobody has to sit the wait for friends out.
    void RefreshAwaited()
    {
        var awaited = _model.Awaited;
        var isAlone = _model.CurrentPlayers < 2;
        SoloModeButton.Node.Active = isAlone && (_isSoloOffered || awaited is not null);
        PlayNowButton.Node.Active = awaited is not null && !isAlone;
        AwaitedLabel.Node.Active = awaited is not null;
        if (awaited is null || ReferenceEquals(awaited, _shownAwaited)) return;

        _shownAwaited = awaited;
        AwaitedLabel.Text = awaited.Nicks.Select(UserNameUtils.GetName).ToArray() switch
        {
            [var one] => Texts.Get("UI_AWAITING_FRIEND", one, awaited.Seconds),
            [var one, var other] => Texts.Get("UI_AWAITING_TWO_FRIENDS", one, other, awaited.Seconds),
            var names => Texts.Get("UI_AWAITING_FRIENDS", names.Length, awaited.Seconds),
        };
    }

    /// Once somebody else counts on the player, the search can't be left, even if that one goes again.
    void RefreshNumberOfPlayers()
    {
        if (_model.CurrentPlayers >= 2) CancelButton.Node.Active = false;
        if (_model.CurrentPlayers == _shownPlayers) return;

        _shownPlayers = _model.CurrentPlayers;
        ProgressLabel.Text = Texts.Get("UI_SEARCHING_PLAYERS", _model.CurrentPlayers, _model.MaxPlayers);
        foreach (var (index, seat) in Seats.Widgets.Index()) seat.SetData(SeatAt(index));
    }

    Seat SeatAt(int index) => index == 0
        ? new Seat(IsTaken: true, _model.SkinId)
        : new Seat(index < _model.CurrentPlayers, _model.OtherSkins.ElementAtOrDefault(index - 1));
}

/// Who strangers are is not known until the match begins, so they have no skin.
readonly record struct Seat(bool IsTaken, string? SkinId);

/// A vessel on a podium, whose light comes on when a player is found.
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
