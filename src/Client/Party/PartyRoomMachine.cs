using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>The states of the party's room, summarised for the rest of the game.</summary>
enum PartyStage
{
    None,

    /// <summary>The leader is creating a room: the party's first, or the one for the next match.</summary>
    MakingRoom,

    /// <summary>A member is joining the room that the leader creates.</summary>
    Following,

    /// <summary>The player is getting back into a party after being disconnected. Lasts until somebody else is in its room.</summary>
    Returning,

    InRoom,
    Leaving,
}

/// <summary>State machine of the party's room, from joining to leaving it. Its graph is content/graphs/party/room.json.</summary>
public sealed class PartyRoomMachine(RelayClientWrapper relay) : Fsm(Graph), IRelayListener
{
    const string PARTYROOM_PREFIX = "PARTYROOM / ";
    const string CreateRoom = PARTYROOM_PREFIX + "CREATE ROOM";
    const string EnterRoom = PARTYROOM_PREFIX + "ENTER ROOM";
    const string ComeBack = PARTYROOM_PREFIX + "COME BACK";
    const string RecreateRoom = PARTYROOM_PREFIX + "RECREATE ROOM";
    const string JoinRecreatedRoom = PARTYROOM_PREFIX + "JOIN RECREATED ROOM";
    const string MakeWay = PARTYROOM_PREFIX + "GIVE WAY";
    const string LeaveRoom = PARTYROOM_PREFIX + "LEAVE ROOM";

    static readonly MachineGraph Graph = new("party/room")
    {
        Heard = [CreateRoom, EnterRoom, ComeBack, RecreateRoom, JoinRecreatedRoom, MakeWay, LeaveRoom, .. RelayEvents.All],
    };

    internal PartyStage Stage => ActiveStateName switch
    {
        null or "Idle" or "Left" or "Refused" or "Scattered" or "Lost" => PartyStage.None,
        "ConnectingToCreate" or "Creating" or "LeavingToRecreate" or "Recreating" => PartyStage.MakingRoom,
        "ConnectingToEnter" or "Entering" or "LeavingToRejoin" or "Rejoining" => PartyStage.Following,
        "ConnectingToReturn" or "Returning" or "Returned" => PartyStage.Returning,
        "InRoom" or "Gathering" or "Gathered" or "Incomplete" => PartyStage.InRoom,
        "Leaving" => PartyStage.Leaving,
        var state => throw new InvalidOperationException($"party/room has a state {state}. Say in PartyRoomMachine.Stage what it means."),
    };

    /// <summary>Passes the relay's reports on to the graph, which is idle during matches among strangers and ignores them then.</summary>
    public void OnRelayReport(RelayReport report)
    {
        if (RelayEvents.NameOf(report) is not { } name) return;

        Log.Info($"#Party machine# Event received. Send {name} event");
        SendEvent(name);
    }

    internal void CreateParty() => SendEvent(CreateRoom);

    internal void AcceptInvitation() => SendEvent(EnterRoom);

    internal void ReturnToParty() => SendEvent(ComeBack);

    internal void SendFSMEventRecreateRoom() => SendEvent(RecreateRoom);

    internal void SendFSMEventJoinRecreatedRoom() => SendEvent(JoinRecreatedRoom);

    /// <summary>Ends the player's own party before the method returns, even if the party's room isn't created yet.</summary>
    internal void GiveWay() => SendEvent(MakeWay);

    internal void LeaveParty() => SendEvent(LeaveRoom);

    protected override void InitializeInternal()
    {
        relay.AddCallbacks(this);
        Enable();
    }

    protected override void DisposeInternal() => relay.RemoveCallbacks(this);
}
