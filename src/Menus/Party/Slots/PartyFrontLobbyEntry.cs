using System.Numerics;
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>The party's widgets in front of the heroes: marks on the player's podium, speech bubbles, options for a member.</summary>
sealed class PartyFrontLobbyEntry() : LobbyEntry(LobbyPlace.PartyFront)
{
    PartyMarksWidget _ownMarks = null!;
    QuickChatBubblesController _bubbles = null!;
    PartySlotBubblePopupWidget _options = null!;

    [Inject] public PartyUIService Service { private get; init; } = null!;

    [Inject] public PartyService Party { private get; init; } = null!;

    [Inject] public QuickChatUIService QuickChat { private get; init; } = null!;

    [Inject] public FriendsRequestService FriendRequests { private get; init; } = null!;

    [Inject] public IGorvashSoundService Sounds { private get; init; } = null!;

    [Inject] public Lazy<GenericPopupMenuController> Popup { private get; init; } = null!;

    [Inject] public KnownNames Names { private get; init; } = null!;

    [Inject] public Texts Texts { private get; init; } = null!;

    public override Node Build() => new Node("PartyFront").Holding(
        PartyMarksWidget.Layout(PartyMarksWidget.OnOwnPodium).As(out _ownMarks),
        QuickChatBubblesController.Layout().As(out _bubbles),
        PartySlotBubblePopupWidget.Layout().As(out _options));

    public override void Preview() => SetData(TestPartySlotsControllerUIModel.Alone);

    public override void SubscribeToEvents()
    {
        Lobby.On(_options.ExpelButton, () => Choose(OnExpelButtonClicked));
        Lobby.On(_options.AddButton, () => Choose(AddFriend));
        Lobby.On<ChatMessageSentEvent>(sent => Hear(sent.ChannelName, sent.Message, eUISound.SendChatMessage));
        Lobby.On<ChatMessageReceivedEvent>(received =>
        {
            if (received.AreHistory) return;

            foreach (var message in received.Messages) Hear(received.ChannelName, message, eUISound.ReceiveChatMessage);
        });
    }

    public override void Refresh() => SetData(Service.GetPartySlotsControllerModel());

    public void SetData(PartySlotsControllerUIModel model)
    {
        _ownMarks.SetData(model.PartySlotLocalModel);
        _bubbles.SetData(model);
        if (_options.IsVisible && !model.PartySlotsFriendsModels.Any(slot => slot.SlotPopupModel == _options.Model)) _options.Hide();
    }

    public void ShowQuickMessage(string userId, string words) => _bubbles.ShowQuickMessage(userId, words);

    public void ShowOptions(PartySlotBubblePopupUIModel options, PartySlotWidget slot)
    {
        if (_options.IsTransitioning) return;

        _options.SetData(options);
        _options.Show(slot.Node.Rect.InWindow.Centre, offset: new Vector2(0, 80));
    }

    void Choose(Action<string> action)
    {
        if (_options.IsVisible) action(_options.Model.PartyMemberId);
        _options.Hide();
    }

    void OnExpelButtonClicked(string nick)
    {
        Party.ExpelPlayer(nick);
        if (!Party.IsMemberPlaying(nick)) return;

        var message = Texts.Get("UI_PARTY_EXPEL_LATER", Names.Of(nick));
        Popup.Value.ShowMenu(new GenericPopupData(Texts.Get("UI_PARTY_EXPEL"), message, Texts.Get("UI_ACCEPT")));
    }

    void AddFriend(string nick) => FriendRequests.SendRequest(nick, onSuccess: Lobby.Refresh, onFailure: code =>
    {
        if (FriendsRequestService.Explanation(code) is { } key)
            Popup.Value.ShowMenu(new GenericPopupData(Texts.Get("UI_PARTY_ADD_FRIEND"), Texts.Get(key), Texts.Get("UI_ACCEPT")));
    });

    void Hear(string channel, ChatMessage message, eUISound sound)
    {
        if (QuickChat.WordsOf(channel, message) is not { } words) return;

        ShowQuickMessage(message.SenderId, words);
        if (Lobby.IsInFront) Sounds.PlaySound(sound);
    }
}
