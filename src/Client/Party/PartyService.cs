using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// A party is whoever sits in the relay's room of its name, and its leader is that room's master.
/// A room holds one match, so before each the party leaves its room and makes it anew.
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
    /// <summary>Members come back into a new room in any order, and should not swap podiums for that.</summary>
    List<string> _lineUp = [];

    /// <summary>Members in a match, who are to go as soon as it is over for them.</summary>
    readonly HashSet<string> _toExpel = [];

    /// <summary>From making or accepting a party until the connection to it has ended.</summary>
    public string? CurrentRoomName { get; private set; }

    /// <summary>From the moment at which all are ready until all are back, or that has failed.</summary>
    public RecreateRoomModel? RecreatingRoomModel { get; private set; }

    public bool IsLocalPlayerInParty => IsEngaged && relay.Room?.Name == CurrentRoomName;

    /// <summary>Also on the way from one of the party's rooms to the next.</summary>
    public bool IsInParty => (IsLocalPlayerInParty && !IsReturning) || RecreatingRoomModel is not null;

    /// <summary>The connection is the party's, and can't be used to search for a match.</summary>
    public bool IsEngaged => machine.Stage != PartyStage.None;

    public int PlayersInRoomAmount => IsLocalPlayerInParty ? relay.PlayersInRoom.Count : 0;

    public bool IsLocalPlayerReady =>
        IsLocalPlayerInParty && PlayerCustomPropertiesModel.GetPlayerCustomProperties(relay.LocalPlayer).IsReady;

    public bool IsAnyMemberPlaying => GetPlayersInParty().Any(member => member.IsPlaying);

    /// <summary>As last heard, the player included. When all have lost the party's room, they come back by themselves.</summary>
    internal IReadOnlyList<string> LastMembers { get; private set; } = [];

    /// <summary>The player is free to found a party, is founding one, or leads it.</summary>
    public bool MayInvite => !IsEngaged || IsReturning
        || (IsLocalPlayerInParty ? relay.IsMasterClient : machine.Stage == PartyStage.MakingRoom);

    /// <summary>Nobody is with the player yet or any more, and no friend waits for them, so that nothing is lost with the party.</summary>
    public bool CanGiveWay => !IsEngaged || (RecreatingRoomModel is null
        && !IsAnyMemberPlaying && PlayersInRoomAmount <= 1 && machine.Stage != PartyStage.Following);

    /// <summary>The game looks for the party that the player was lost from, or waits for the others in its room. Whatever the player wants comes first.</summary>
    internal bool IsReturning => machine.Stage == PartyStage.Returning;

    /// <summary>The invited of whom the relay has yet to be told.</summary>
    internal Queue<string> GuestsToAdmit { get; } = new();

    /// <summary>In the room, and neither leaving it nor about to make it anew.</summary>
    internal bool IsSeated => IsLocalPlayerInParty && RecreatingRoomModel is null && machine.Stage != PartyStage.Leaving;

    public IReadOnlyList<PartyPlayerMemberModel> GetPlayersInParty() =>
        IsLocalPlayerInParty ? [.. members.GetModels().OrderBy(PlaceInLine)] : [];

    public bool IsUserInParty(string nickName) => IsLocalPlayerInParty && relay.PlayersInRoom.Any(player => player.NickName == nickName);

    public string? GetPartyChatChannel() => IsInParty ? CurrentRoomName : null;

    public string? GetPartyQuickChatChannel() => IsInParty ? CurrentRoomName + ChatProtocol.QuickChatSuffix : null;

    public void CreateParty(string roomName) => Engage(roomName, machine.CreateParty, formerMembers: []);

    public void EnterParty(string roomName) => Engage(roomName, machine.AcceptInvitation, formerMembers: []);

    /// <summary>Unlike an invitation, it fails without a word.</summary>
    internal void ReturnToParty(string roomName) => Engage(roomName, machine.ReturnToParty, LastMembers);

    public void LeaveParty() => machine.LeaveParty();

    /// <summary>Nobody is taken out of a match: whoever plays goes afterwards.</summary>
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
        if (!IsSeated) return;

        RecreatingRoomModel = new RecreateRoomModel(CurrentRoomName!, relay.IsMasterClient, GetPlayersInParty());
        _lineUp = [.. RecreatingRoomModel.NickNames];
        Log.Info($"#Party# {RecreatingRoomModel}");
        bus.Notify(new OnRecreateRoom(
            relay.IsMasterClient ? machine.SendFSMEventRecreateRoom : machine.SendFSMEventJoinRecreatedRoom));
    }

    /// <summary>While the room is made anew, its graph listens in the service's place.</summary>
    void IRelayListener.OnRelayReport(RelayReport report)
    {
        if (!IsLocalPlayerInParty || RecreatingRoomModel is not null) return;

        if (!IsReturning) LastMembers = [.. relay.PlayersInRoom.Select(player => player.NickName)];
        if (report is RelayReport.JoinedRoom) bus.Notify(new OnJoinedRoom(CurrentRoomName!));
        if (report is RelayReport.PlayerEntered or RelayReport.PlayerLeft) friends.RefreshFriendsOnlineState();
        if (report is RelayReport.PlayerPropertiesChanged) ExpelThoseWhoAreBack();

        // Alone, there is nothing to be ready for, and the lobby would offer no way out.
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

    /// <summary>Gives up a party that nobody has joined. False if there is more to lose.</summary>
    internal bool TryGiveWay()
    {
        if (IsEngaged && CanGiveWay) machine.GiveWay();
        return !IsEngaged;
    }

    internal void StopReturning()
    {
        if (IsReturning) machine.GiveWay();
    }

    internal bool CheckAllPlayersReadyToStartGame() => PlayersInRoomAmount == RecreatingRoomModel?.ExpectedNumberOfPlayers;

    /// <summary>There is no need to wait any longer for somebody who has closed their game.</summary>
    internal void NoteDeserter(string nickName) => RecreatingRoomModel = RecreatingRoomModel! with { Deserter = nickName };

    /// <summary>Whoever has come back stays in the party.</summary>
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

    /// <summary>The relay takes this event from the leader only, and not for a member who is playing. It ends the membership itself.</summary>
    void OnKick(string? nickName)
    {
        Log.Info($"#Party# Trying to kick {nickName} from room, if they are not playing.");
        if (nickName != relay.LocalPlayer!.NickName) return;

        Log.Info("#Party# Kicking YOU from room.");
        LeaveParty();
        bus.Notify(new PartyTroubleEvent(PartyTrouble.Expelled));
    }
}
