using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Connects to the relay. First waits for the report of a match among strangers, which ends by closing the connection.</summary>
sealed class PartyConnectToServer(RelayClientWrapper relay, MultiplayerClientService client, MultiplayerMachine solo)
    : MultiplayerAction(relay)
{
    bool _hasAsked;

    public FsmEvent? ConnectedEvent { get; set; }
    public FsmEvent? ErrorEvent { get; set; }

    protected override void Begin()
    {
        _hasAsked = false;
        OnUpdate();
    }

    public override void OnUpdate()
    {
        if (_hasAsked || solo.HasStarted) return;

        _hasAsked = true;
        MatchFingerprint.Prepare();
        if (Relay.IsConnected) Event(ConnectedEvent);
        else Relay.Connect(client.GetClientAppVersion());
    }

    /// <summary>Ignores disconnects that this client has caused. They concern the previous connection, not the new one.</summary>
    public override void OnRelayReport(RelayReport report)
    {
        if (!_hasAsked) return;

        if (report is RelayReport.ConnectedToMaster) Event(ConnectedEvent);
        if (report is Disconnected { Cause: not DisconnectCause.ByClient }) Event(ErrorEvent);
    }
}

/// <summary>Creates the party's room, which players can only join by its name, and only if they are on its guest list.</summary>
class PartyCreateRoom(RelayClientWrapper relay, PartyService party, MultiplayerClientService client) : MultiplayerAction(relay)
{
    public FsmEvent? ErrorEvent { get; set; }

    /// <summary>Creates the room with the members of the last one as its guests. `PartyDoor` adds invited players later.</summary>
    protected override void Begin()
    {
        Log.Info($"Creating room with custom properties -> Key - {RelayProtocol.PARAM_MMR_KEY} = {client.GetClientMatchmakingRating()} ");
        var properties = new RelayProperties { [RelayProtocol.PARAM_MMR_KEY] = client.GetClientMatchmakingRating() };
        var request = new RelayRequest.CreateRoom(party.CurrentRoomName, IsVisible: false, IsOpen: true, properties);
        if (!Relay.Send(request with { Guests = party.LastMembers })) Event(ErrorEvent);
    }
}

/// <summary>Enters the party's room, or makes it anew if all have lost it.</summary>
sealed class PartyFindRoom(RelayClientWrapper relay, PartyService party, MultiplayerClientService client)
    : PartyCreateRoom(relay, party, client)
{
    readonly PartyService _party = party;

    protected override void Begin()
    {
        if (Relay.IsInRoom || !Relay.Send(new RelayRequest.JoinRoom(_party.CurrentRoomName!))) Event(ErrorEvent);
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.JoinRoomFailed { Code: RelayRefusal.NoSuchRoom } && _party.LastMembers.Count > 1) base.Begin();
        else if (report is RelayReport.JoinRoomFailed or RelayReport.CreateRoomFailed) Event(ErrorEvent);
    }
}

/// <summary>Sends `MetEvent` if other members are already in the room.</summary>
sealed class PartyMeetOthers(PartyService party) : FsmStateAction
{
    public FsmEvent? MetEvent { get; set; }

    public override void OnEnter()
    {
        if (party.PlayersInRoomAmount > 1) Event(MetEvent);
    }
}

/// <summary>Tries to join the party's room until its state is left, since the leader may not have created the room yet.</summary>
sealed class PartyEnterRoom(RelayClientWrapper relay, PartyService party) : MultiplayerAction(relay)
{
    public FsmEvent? ErrorEvent { get; set; }

    protected override void Begin()
    {
        Log.Info("Joining room with name " + party.CurrentRoomName);
        if (Relay.IsInRoom || !Relay.Send(new RelayRequest.JoinRoom(party.CurrentRoomName!))) Event(ErrorEvent);
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.JoinRoomFailed) Begin();
    }
}

sealed class PartyLeaveRoom(RelayClientWrapper relay) : FsmStateAction
{
    public FsmEvent? ErrorEvent { get; set; }

    /// <summary>Sent when the player's line falls silent, so that they needn't wait for it to come back.</summary>
    public FsmEvent? SilenceEvent { get; set; }

    public override void OnEnter()
    {
        if (!relay.IsInRoom || !relay.Send(new RelayRequest.LeaveRoom())) Event(ErrorEvent);
    }

    public override void OnUpdate()
    {
        if (relay.IsReconnecting) Event(SilenceEvent);
    }
}

/// <summary>Ends the party for this player: no room, no connection, no name.</summary>
sealed class ResetPartyRoomState(RelayClientWrapper relay, PartyService party, IMessageBus bus) : FsmStateAction
{
    /// <summary>What the player is told, unless they left of their own accord.</summary>
    public PartyTrouble? Trouble { get; set; }

    public override void OnEnter()
    {
        var isHostGone = relay.Failure == DisconnectCause.ServerStopped;
        var deserter = party.RecreatingRoomModel?.Deserter;
        relay.Disconnect();
        party.ClearRoomName();
        if (Trouble is { } trouble)
        {
            if (deserter is not null) trouble = PartyTrouble.Deserted;
            if (isHostGone) trouble = PartyTrouble.HostGone;
            bus.Notify(new PartyTroubleEvent(trouble, deserter));
        }

        Finish();
    }
}
