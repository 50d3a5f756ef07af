using Gorvash.Client;

namespace Gorvash.Menus;

enum eMatchControlState { PLAY, READY, CANCEL, WAITING, IN_MATCH, HOST_AWAY }

sealed record MatchControlUIModel(eMatchControlState State, bool ShouldShowWidget = true, bool ShouldShowPlayMessage = false)
{
    /// <summary>Returns what the button does. While nobody has accepted an invitation yet, the player can still start a match.</summary>
    public static eMatchControlState StateOf(PartyService party) => party switch
    {
        { IsLocalPlayerReady: true } => eMatchControlState.CANCEL,
        { CanGiveWay: true } => eMatchControlState.PLAY,
        { PlayersInRoomAmount: < 2 } => eMatchControlState.WAITING,
        { IsAnyMemberPlaying: true } => IsAnyPlayerInTouch(party) ? eMatchControlState.IN_MATCH : eMatchControlState.WAITING,
        _ => eMatchControlState.READY,
    };

    /// <summary>Returns false if all members in a match have lost touch, and so aren't playing. The party waits for them all the same.</summary>
    static bool IsAnyPlayerInTouch(PartyService party) =>
        party.GetPlayersInParty().Any(member => member is { IsPlaying: true, IsSilent: false });
}

/// <summary>
/// The lobby's main button. A player who is alone starts a match with it. In a party, the player becomes ready or takes that back, or reads
/// why that isn't possible now.
/// </summary>
sealed class MatchControlWidget : WidgetWithStates<MatchControlUIModel>
{
    [Assigned] internal GorvashButton PlayButton = null!, ReadyButton = null!, CancelButton = null!;
    [Assigned] internal Node PlayMessage = null!;

    public static Node Layout(Place place)
    {
        var control = new MatchControlWidget();
        return new Node("MatchControl", place) {
            control,
            State(eMatchControlState.PLAY,
                Buttons.Big("Play", "UI_PLAY", Theme.Gold, Place.Fill, Theme.Play).With(new Targetable("PLAY")).As(out control.PlayButton),
                new Node("Sparks") { (control.PlayButton.ClickEffect = new UIParticles(UIParticlesEffects.ClickSparks)) },
                Cards.Bubble("PlayMessage", Place.TopCentre(400, 68).Moved(0, 88), Align.Bottom,
                        Labels.Plain("UI_PLAY_MESSAGE", Theme.Sentence, Place.Within(new Edges(16, 0, 16, 6)), colour: Theme.Ink))
                    .With(new Swaying(1.6f) { Up = 4 })
                    .As(out control.PlayMessage)),
            State(eMatchControlState.READY, Buttons.Big("Ready", "UI_LOBBY_READY", Theme.Gold, Place.Fill).As(out control.ReadyButton)),
            State(eMatchControlState.CANCEL,
                Buttons.Text("NotReady", "UI_CANCEL", Theme.Violet, Place.Fill, style: Theme.Big).As(out control.CancelButton)),
            State(eMatchControlState.WAITING, Notice("UI_LOBBY_WAITING")),
            State(eMatchControlState.IN_MATCH, Notice("UI_LOBBY_IN_MATCH")),
            State(eMatchControlState.HOST_AWAY, Notice("UI_LOBBY_HOST_AWAY")),
        };
    }

    public override void RefreshData()
    {
        Node.Active = Model.ShouldShowWidget;
        PlayMessage.Active = Model.ShouldShowPlayMessage;
        SetState(Model.State);
    }

    static Node State(eMatchControlState state, params ReadOnlySpan<Node> content) =>
        new Node($"{state}") { new StateWidget<MatchControlUIModel>(state), new Arrival(scale: .8f) }.Holding(content);

    static Node Notice(string key) =>
        Panels.Plate("Notice", Theme.Deep, Place.Fill).Holding(Labels.Plain(key, Theme.Number, Place.Within(24), colour: Theme.Secondary));
}
