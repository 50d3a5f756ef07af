using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>
/// Shows one-line messages above any open screen, about what the player would otherwise miss of the party, the host and the last match.
/// They need no answer, and block no input.
/// </summary>
sealed class PartyNewsListener(
    IMessageBus bus,
    PartyService party,
    QuickChatUIService quickChat,
    ChatUIService chat,
    KnownNames names,
    GorvashUISystem uiSystem,
    ITutorialState tutorial,
    UserModel user,
    Texts texts,
    MainMenuController lobby) : IInitializable, ITickable, IDisposable
{
    const int OverTheMenus = 8;
    const float StaySeconds = 3.5f, ShortestStay = 1.5f, WidestLine = 1200;
    const string Joined = "UI_PARTY_NEWS_JOINED", Ready = "UI_PARTY_NEWS_READY", Phrase = "UI_PARTY_NEWS_PHRASE";

    /// <summary>Messages that are still to be shown. Of what members say in the chat, only the newest message is kept.</summary>
    readonly List<(string Key, string Line)> _untold = [];

    /// <summary>Key of the message that was shown last.</summary>
    string _told = "";

    float _sinceTold = ShortestStay;

    /// <summary>Seconds for which the message about a missed match is still visible.</summary>
    float _mishapStays;

    /// <summary>The other members at the party's last change. Null while there is no party, or its room is being made anew.</summary>
    List<PartyPlayerMemberModel>? _known;

    /// <summary>True until the player has had time to read the result of a match that went on without them.</summary>
    public bool IsTellingOfMishap => user.MissedMatch is not null || _mishapStays > 0;

    /// <summary>True while a screen covers the lobby, which itself shows who is ready, what members say, and who invites.</summary>
    bool IsAway => uiSystem.MenusStack is not [];

    WarningMessageWidget Line => field ??= BuildLine();

    public void Initialize()
    {
        bus.Subscribe<OnInvitationSent>(OnInviting);
        bus.Subscribe<OnInvitationRecieved>(OnInvited);
        bus.Subscribe<OnInvitationDeclined>(OnInvitationFailed);
        bus.Subscribe<PartyChangedEvent>(OnPartyChanged);
        bus.Subscribe<OnRecreateRoom>(OnSettingOff);
        bus.Subscribe<OnOtherPlayerLeftRoom>(OnLeft);
        bus.Subscribe<ChatMessageReceivedEvent>(OnMessages);
        bus.Subscribe<ServerAwayEvent>(OnServerAway);
    }

    /// <summary>Shows the messages one after another, each long enough to be read.</summary>
    public void Tick(float deltaTime)
    {
        if (user.MissedMatch is { } missed && !tutorial.IsTutorialRunning && uiSystem is { TopMostMenu: null, MainMenu.IsVisible: true })
        {
            user.MissedMatch = null;
            _untold.Add(("UI_MISSED_MATCH", WordsOn(missed)));
            _mishapStays = StaySeconds;

            // The lobby may still show the trophies from before the match.
            lobby.Refresh();
        }

        _mishapStays -= deltaTime;

        _sinceTold += deltaTime;
        if (_untold is not [var (key, line), ..] || _sinceTold < ShortestStay) return;

        _untold.RemoveAt(0);
        _told = key;
        _sinceTold = 0;
        Line.Show(line);
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnInvitationSent>(OnInviting);
        bus.UnSubscribe<OnInvitationRecieved>(OnInvited);
        bus.UnSubscribe<OnInvitationDeclined>(OnInvitationFailed);
        bus.UnSubscribe<PartyChangedEvent>(OnPartyChanged);
        bus.UnSubscribe<OnRecreateRoom>(OnSettingOff);
        bus.UnSubscribe<OnOtherPlayerLeftRoom>(OnLeft);
        bus.UnSubscribe<ChatMessageReceivedEvent>(OnMessages);
        bus.UnSubscribe<ServerAwayEvent>(OnServerAway);
    }

    void OnInviting(OnInvitationSent invitation)
    {
        if (invitation.IsPlaying) Tell("UI_PARTY_NEWS_INVITED_PLAYING", invitation.Invited);
    }

    void OnInvited(OnInvitationRecieved invitation)
    {
        var isOnTheirWayToAMatch = uiSystem.TopMostMenu is LoadingScreenMenuView;
        if (IsAway && !isOnTheirWayToAMatch && uiSystem.TopMostMenu is not IShowsInvitation)
            Tell("UI_PARTY_NEWS_INVITED", invitation.Inviter);
    }

    void OnInvitationFailed(OnInvitationDeclined failure) =>
        Tell(failure.HasExpired ? "UI_PARTY_NEWS_EXPIRED" : "UI_PARTY_NEWS_DECLINED", failure.Invited);

    /// <summary>Says who has joined or is ready. Before a match, all members leave the room and come back, which is ignored.</summary>
    void OnPartyChanged(PartyChangedEvent change)
    {
        var before = _known;
        var isSettled = party is { IsLocalPlayerInParty: true, IsChangingRoom: false };
        _known = isSettled ? [.. party.GetPlayersInParty().Where(member => member.UserId != user.Id)] : null;
        if (before is null || _known is null) return;

        foreach (var member in _known)
        {
            if (before.Find(known => known.UserId == member.UserId) is not { } earlier) Tell(Joined, member.NickName);
            else if (member.IsReady && !earlier.IsReady && IsAway) Tell(Ready, member.NickName);
        }
    }

    /// <summary>Forgets who has come and who is ready once all are, so that it isn't told over the heading of the loading screen.</summary>
    void OnSettingOff(OnRecreateRoom start)
    {
        _untold.RemoveAll(earlier => earlier.Key is Joined or Ready);
        if (_told is Joined or Ready) Line.Node.Active = false;
    }

    void OnLeft(OnOtherPlayerLeftRoom gone) => Tell(gone.Exit switch
    {
        RoomExit.Expelled => "UI_PARTY_NEWS_EXPELLED",
        RoomExit.GameClosed => "UI_PARTY_NEWS_CLOSED",
        RoomExit.LineLost => "UI_PARTY_NEWS_LOST",
        _ => "UI_PARTY_NEWS_LEFT",
    }, gone.NickName);

    void OnMessages(ChatMessageReceivedEvent received)
    {
        if (!IsAway || received.AreHistory || received.ChannelName == chat.OpenChannel || received.Messages is not [.., var last]) return;

        if (quickChat.WordsOf(received.ChannelName, last) is { } words) Tell(Phrase, last.SenderId, words);
    }

    /// <summary>
    /// Says that the host is away or back. In the lobby, the text in place of the Play button already says that the host is away. In a
    /// party, a popup has said it.
    /// </summary>
    void OnServerAway(ServerAwayEvent change)
    {
        if (!change.IsAway) Tell("UI_HOST_BACK_NEWS");
        else if (IsAway && uiSystem.TopMostMenu is not GenericPopupMenuView) Tell("UI_HOST_AWAY_NEWS");
    }

    /// <summary>Adds a message to those to be shown. Does nothing during a match or a tutorial.</summary>
    void Tell(string key, string nick = "", string? words = null)
    {
        if (!uiSystem.UIContainer.Active || tutorial.IsTutorialRunning) return;

        if (key == Phrase) _untold.RemoveAll(earlier => earlier.Key == Phrase);
        _untold.Add((key, texts.Get(key, names.Of(nick), words ?? "")));
    }

    string WordsOn(MissedMatchModel match)
    {
        if (match.goesOn) return texts.Get("UI_MISSED_MATCH_GOES_ON");

        List<string> results = [];
        if (match.position > 0) results.Add(texts.Get("UI_MISSED_MATCH_PLACE", match.position));
        if (match.trophies != 0) results.Add(texts.Get("UI_MISSED_MATCH_TROPHIES", $"{match.trophies:+0;-0}"));
        if (match.points != 0) results.Add(texts.Get("UI_MISSED_MATCH_POINTS", match.points.ToDotSeparated()));
        if (match.coins != 0) results.Add(texts.Get("UI_MISSED_MATCH_COINS", match.coins.ToDotSeparated()));
        return results is [] ? texts.Get("UI_MISSED_MATCH_FREE") : texts.Get("UI_MISSED_MATCH", string.Join(", ", results));
    }

    WarningMessageWidget BuildLine()
    {
        var plate = Panels.Warning(Place.Centre(Place.Hug, 80));
        var line = plate.Require<WarningMessageWidget>();
        line.StaySeconds = StaySeconds;
        line.MessageLabel.MaxWidth = WidestLine;
        line.MessageLabel.MinScale = .85f;
        uiSystem.UIContainer.Add(new Node("PartyNews") {
            new Canvas(layer: OverTheMenus),
            new Node("Top", Place.Top(80).Inset(0, Theme.EndMargin)) { plate },
        });
        return line;
    }
}
