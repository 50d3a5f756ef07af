using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The three podiums beside the player's own.</summary>
sealed class PartySlotsLobbyEntry() : LobbyEntry(LobbyPlace.Party)
{
    readonly PartySlotWidget[] _slots = new PartySlotWidget[LobbyScenery.FriendPodiums.Length];

    [Inject] public PartyUIService Service { private get; init; } = null!;

    [Inject] public MainMenuPartyInvitationsService Invitations { private get; init; } = null!;

    [Inject] public Lazy<FriendInvitePopupController> InvitePopup { private get; init; } = null!;

    public override Node Build() => new Node("PartySlots").Holding(
        [.. LobbyScenery.FriendPodiums.Select((podium, index) => PartySlotWidget.Layout(index, podium).As(out _slots[index]))]);

    public override void Preview() => SetData(TestPartySlotsControllerUIModel.Alone);

    public override void SubscribeToEvents()
    {
        RefreshOn<PartyChangedEvent>();
        RefreshOn<PartyInvitationsChangedEvent>();
        Lobby.On<FriendsChangedEvent>(_ => Refresh());

        foreach (var slot in _slots)
        {
            Lobby.On(slot.InviteButton, () => InvitePopup.Value.ShowMenu());
            Lobby.On(slot.Friend.Hero.CharacterButton!, () => OnCharacterClicked(slot));
        }
    }

    public override void Refresh()
    {
        SetData(Service.GetPartySlotsControllerModel());

        // A tutorial that ends may start the next one in the same picture, and an invitation must not slip in between.
        _slots[0].Node.After(0, Invitations.TryShowPartyRequestMenu);
    }

    public void SetData(PartySlotsControllerUIModel model)
    {
        foreach (var (index, slot) in _slots.Index()) slot.SetData(model.FriendAt(index));
    }

    void OnCharacterClicked(PartySlotWidget slot)
    {
        if (slot.Model.SlotPopupModel is { HasOptions: true } options) Lobby.Entry<PartyFrontLobbyEntry>().ShowOptions(options, slot);
    }
}

sealed class LeavePartyLobbyEntry() : LobbyEntry(LobbyPlace.LeaveParty)
{
    [Inject] public PartyUIService Service { private get; init; } = null!;

    [Inject] public PartyService Party { private get; init; } = null!;

    public override bool IsAvailable => Service.ShouldLeavePartyButtonBeVisible;

    public override void Open() => Party.LeaveParty();
}
