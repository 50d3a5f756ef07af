using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>The states of the party's room, summarised for the rest of the game. The graph names one of these for each state.</summary>
enum PartyStage
{
    None,

    /// <summary>The player is founding a party, and its first room is being created.</summary>
    MakingRoom,

    /// <summary>The player has accepted an invitation, and is joining the party's room.</summary>
    Following,

    /// <summary>The player is getting back into a party after being disconnected. Lasts until somebody else is in its room.</summary>
    Returning,

    InRoom,

    /// <summary>All were ready, and the party changes to a new room for its match. Lasts until all are there, or that has failed.</summary>
    ChangingRoom,

    Leaving,
}

/// <summary>State machine of the party's room, from joining to leaving it. Its graph is content/graphs/party/room.json.</summary>
public sealed class PartyRoomMachine(RelayClientWrapper relay) : Fsm(Graph), IRelayListener
{
    const string PARTYROOM_PREFIX = "PARTYROOM / ";
    const string CreateRoom = PARTYROOM_PREFIX + "CREATE ROOM";
    const string EnterRoom = PARTYROOM_PREFIX + "ENTER ROOM";
    const string ComeBack = PARTYROOM_PREFIX + "COME BACK";
    const string AllReady = PARTYROOM_PREFIX + "ALL READY";
    const string RecreateRoom = PARTYROOM_PREFIX + "RECREATE ROOM";
    const string JoinRecreatedRoom = PARTYROOM_PREFIX + "JOIN RECREATED ROOM";
    const string MakeWay = PARTYROOM_PREFIX + "GIVE WAY";
    const string LeaveRoom = PARTYROOM_PREFIX + "LEAVE ROOM";

    static readonly MachineGraph Graph = new("party/room")
    {
        Heard = [CreateRoom, EnterRoom, ComeBack, AllReady, RecreateRoom, JoinRecreatedRoom, MakeWay, LeaveRoom, .. RelayEvents.All],
        Stages = typeof(PartyStage),
    };

    internal PartyStage Stage => ActiveStage is PartyStage stage ? stage : PartyStage.None;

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

    internal void SetOff() => SendEvent(AllReady);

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
