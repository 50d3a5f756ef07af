using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// The player's party. Its members are the players in a relay room with the party's name, and its leader is the room's
/// master. A room can be used for one match only, so the party leaves it before each match and creates it again.
/// </summary>
public sealed class PartyService(
    RelayClientWrapper relay,
    MatchmakingService matchmaking,
    PlayerCustomPropertiesService properties,
    PartyPlayerMemberModelsRepository members,
    PartyRoomMachine machine,
    FriendsService friends,
    IMessageBus bus) : ICheckPartyStateService, IRelayListener
{
    /// <summary>Unique names in the order of display. Kept in the next room, so that nobody changes places after rejoining.</summary>
    List<string> _lineUp = [];

    /// <summary>Members to be removed from the party as soon as their match is over.</summary>
    readonly HashSet<string> _toExpel = [];

    /// <summary>Name of the party's room, from founding or joining it until the connection to it has ended. Otherwise null.</summary>
    public string? CurrentRoomName { get; private set; }

    /// <summary>The party as it was when all became ready. Null again once all are in the next room, or that has failed.</summary>
    public RecreateRoomModel? RecreatingRoomModel { get; private set; }

    public bool IsLocalPlayerInParty => relay.Room is { } room && room.Name == CurrentRoomName;

    /// <summary>True if the player is in a party, or on the way to its next room.</summary>
    public bool IsInParty => (IsLocalPlayerInParty && !IsReturning) || IsChangingRoom;

    /// <summary>True from the moment at which all are ready until they are in the next room, or that has failed.</summary>
    public bool IsChangingRoom => machine.Stage == PartyStage.ChangingRoom;

    /// <summary>The connection is the party's, and can't be used to search for a match.</summary>
    public bool IsEngaged => machine.Stage != PartyStage.None;

    public int PlayersInRoomAmount => IsLocalPlayerInParty ? relay.PlayersInRoom.Count : 0;

    public bool IsLocalPlayerReady =>
        IsLocalPlayerInParty && PlayerCustomPropertiesModel.GetPlayerCustomProperties(relay.LocalPlayer).IsReady;

    public bool IsAnyMemberPlaying => GetPlayersInParty().Any(member => member.IsPlaying);

    /// <summary>Unique names of the last known members and the player. They can rejoin if the party's room is created again.</summary>
    internal IReadOnlyList<string> LastMembers { get; private set; } = [];

    /// <summary>The player is free to found a party, is founding one, or leads it.</summary>
    public bool MayInvite => !IsEngaged || IsReturning || machine.Stage == PartyStage.MakingRoom
        || (IsLocalPlayerInParty ? relay.IsMasterClient : RecreatingRoomModel is { IsLocalPlayerLeader: true });

    /// <summary>True if the player can leave the party without a loss, because nobody else is in it and no friend waits for them.</summary>
    public bool CanGiveWay => !IsEngaged
        || (!IsAnyMemberPlaying && PlayersInRoomAmount <= 1 && machine.Stage is not (PartyStage.Following or PartyStage.ChangingRoom));

    /// <summary>
    /// True while the game tries to get back into a party, or waits there for the others. Ends if the player starts something else.
    /// </summary>
    internal bool IsReturning => machine.Stage == PartyStage.Returning;

    /// <summary>Unique names of invited players that must still be put on the relay's guest list.</summary>
    internal Queue<string> GuestsToAdmit { get; } = new();

    /// <summary>True while the player is in the party's room, and is neither leaving it nor about to change to a new one.</summary>
    internal bool IsSeated => IsLocalPlayerInParty && machine.Stage is not (PartyStage.ChangingRoom or PartyStage.Leaving);

    public IReadOnlyList<PartyPlayerMemberModel> GetPlayersInParty() =>
        IsLocalPlayerInParty ? [.. members.GetModels().OrderBy(PlaceInLine)] : [];

    public bool IsUserInParty(string nickName) => IsLocalPlayerInParty && relay.PlayersInRoom.Any(player => player.NickName == nickName);

    public string? GetPartyChatChannel() => IsInParty ? CurrentRoomName : null;

    public string? GetPartyQuickChatChannel() => IsInParty ? CurrentRoomName + ChatProtocol.QuickChatSuffix : null;

    public void CreateParty(string roomName) => Engage(roomName, machine.CreateParty, formerMembers: []);

    public void EnterParty(string roomName) => Engage(roomName, machine.AcceptInvitation, formerMembers: []);

    /// <summary>Tries to get back into a party. The player isn't told if that fails, unlike after accepting an invitation.</summary>
    internal void ReturnToParty(string roomName) => Engage(roomName, machine.ReturnToParty, LastMembers);

    public void LeaveParty() => machine.LeaveParty();

    /// <summary>Removes a member from the party, if the player leads it. A member who is in a match is removed afterwards.</summary>
    public void ExpelPlayer(string nickName)
    {
        if (!relay.IsMasterClient || nickName == relay.LocalPlayer!.NickName || !IsUserInParty(nickName)) return;

        if (IsMemberPlaying(nickName)) _toExpel.Add(nickName);
        else matchmaking.SendEvent(eRelayEventCode.PARTY_KICK_PLAYER, ReceiverGroup.Others, nickName);
    }

    public bool IsMemberPlaying(string nickName) =>
        GetPlayersInParty().Any(member => member.NickName == nickName && member.IsPlaying);

    public void SetLocalPlayerIsReady(bool isReady) => properties.SetLocalPlayerIsReady(isReady);

    public void SetLocalPlayerIsPlaying(bool isPlaying) => properties.SetLocalPlayerIsPlaying(isPlaying);

    public void BeginRoomRecreationProcess()
    {
        if (!IsSeated || IsReturning) return;

        RecreatingRoomModel = new RecreateRoomModel(CurrentRoomName!, relay.IsMasterClient, GetPlayersInParty());
        _lineUp = [.. RecreatingRoomModel.NickNames];
        Log.Info($"#Party# {RecreatingRoomModel}");
        machine.SetOff();
        bus.Notify(new OnRecreateRoom(
            relay.IsMasterClient ? machine.SendFSMEventRecreateRoom : machine.SendFSMEventJoinRecreatedRoom));
    }

    /// <summary>Ignores the relay's reports while the party changes its room, since the room's graph handles them then.</summary>
    void IRelayListener.OnRelayReport(RelayReport report)
    {
        if (!IsLocalPlayerInParty || IsChangingRoom) return;

        if (!IsReturning) LastMembers = [.. relay.PlayersInRoom.Select(player => player.NickName)];
        if (report is RelayReport.JoinedRoom) bus.Notify(new OnJoinedRoom(CurrentRoomName!));
        if (report is RelayReport.PlayerEntered or RelayReport.PlayerLeft) friends.RefreshFriendsOnlineState();
        if (report is RelayReport.PlayerPropertiesChanged) ExpelThoseWhoAreBack();

        // Alone, the player can't start a party's match, and the lobby has no button to leave a party while the player is ready.
        if (report is RelayReport.PlayerLeft && PlayersInRoomAmount == 1) SetLocalPlayerIsReady(false);
        if (report is RelayReport.PlayerLeft gone) bus.Notify(new OnOtherPlayerLeftRoom(gone.Player.NickName, gone.Exit));
        if (report is RelayReport.EventRaised { Code: (byte)eRelayEventCode.PARTY_KICK_PLAYER } kick) OnKick(kick.Content);
        if (report is not (RelayReport.EventRaised or RelayReport.RoomPropertiesChanged)) bus.Notify(new PartyChangedEvent());
    }

    internal void Initialize()
    {
        CurrentRoomName = null;
        RecreatingRoomModel = null;
        relay.AddCallbacks(this);
    }

    internal void Dispose() => relay.RemoveCallbacks(this);

    /// <summary>Gives up a party that nobody else has joined. Returns false if the player is still in a party.</summary>
    internal bool TryGiveWay()
    {
        if (IsEngaged && CanGiveWay) machine.GiveWay();
        return !IsEngaged;
    }

    /// <summary>Lets an invited player in. If that player was to be removed after a match, this no longer holds.</summary>
    internal void Admit(string nickName)
    {
        _toExpel.Remove(nickName);
        GuestsToAdmit.Enqueue(nickName);
    }

    internal void StopReturning()
    {
        if (IsReturning) machine.GiveWay();
    }

    internal bool CheckAllPlayersReadyToStartGame() => PlayersInRoomAmount == RecreatingRoomModel?.ExpectedNumberOfPlayers;

    /// <summary>Notes that a member has closed their game, so that the player can be told why there is no match.</summary>
    internal void NoteDeserter(string nickName) => RecreatingRoomModel = RecreatingRoomModel! with { Deserter = nickName };

    /// <summary>Ends the change to a new room. All who have reached it stay in the party, even if the match is called off.</summary>
    internal void FinishedRoomRecreation(bool hasSucceeded)
    {
        var deserter = RecreatingRoomModel?.Deserter;
        RecreatingRoomModel = null;
        if (!hasSucceeded)
        {
            bus.Notify(new MatchAbortedEvent());
            bus.Notify(new PartyTroubleEvent(deserter is null ? PartyTrouble.NoMatch : PartyTrouble.Deserted, deserter));
        }

        bus.Notify(new OnJoinedRoom(CurrentRoomName!));
        bus.Notify(new PartyChangedEvent());
    }

    /// <summary>The last step of every way out of a party.</summary>
    internal void ClearRoomName()
    {
        // The graph has reached its end, and doesn't tell any more whether the party was on its way to a match.
        if (RecreatingRoomModel is not null) bus.Notify(new MatchAbortedEvent());
        RecreatingRoomModel = null;
        if (CurrentRoomName is { } name) bus.Notify(new OnLeftRoom(name));
        CurrentRoomName = null;
        bus.Notify(new PartyChangedEvent());
    }

    void Engage(string roomName, Action begin, IReadOnlyList<string> formerMembers)
    {
        StopReturning();
        if (IsEngaged) return;

        CurrentRoomName = roomName;
        _lineUp = [];
        _toExpel.Clear();
        GuestsToAdmit.Clear();
        LastMembers = formerMembers;
        begin();
        bus.Notify(new PartyChangedEvent());
    }

    void ExpelThoseWhoAreBack()
    {
        string[] back = [.. _toExpel.Where(nickName => !IsMemberPlaying(nickName))];
        foreach (var nickName in back)
        {
            _toExpel.Remove(nickName);
            ExpelPlayer(nickName);
        }
    }

    int PlaceInLine(PartyPlayerMemberModel member) => _lineUp.IndexOf(member.NickName) is >= 0 and var place ? place : _lineUp.Count;

    /// <summary>
    /// Leaves the party if this player was removed from it. The relay accepts the event only
    /// from the leader, and not for a member in a match. It also ends the membership itself.
    /// </summary>
    void OnKick(string? nickName)
    {
        Log.Info($"#Party# Trying to kick {nickName} from room, if they are not playing.");
        if (nickName != relay.LocalPlayer!.NickName) return;

        Log.Info("#Party# Kicking YOU from room.");
        LeaveParty();
        bus.Notify(new PartyTroubleEvent(PartyTrouble.Expelled));
    }
}
