using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// The party's room through its life. The flow itself is content/graphs/party/room.json.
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

    /// From the wish to be in a party to the wish to leave it.
    public bool HasStarted { get; private set; }

    /// It hears of the rooms of matches among strangers too, and is idle then.
    public void OnRelayReport(RelayReport report)
    {
        if (RelayEvents.NameOf(report) is not { } name) return;

        Log.Info($"#Party machine# Event received. Send {name} event");
        SendEvent(name);
    }

    internal void CreateParty() => Start(CreateRoom);

    internal void AcceptInvitation() => Start(EnterRoom);

    internal void ReturnToParty() => Start(ComeBack);

    internal void SendFSMEventRecreateRoom() => Start(RecreateRoom);

    internal void SendFSMEventJoinRecreatedRoom() => Start(JoinRecreatedRoom);

    /// Ends the player's own party inside this call, also one whose room is not made yet.
    internal void GiveWay() => SendEvent(MakeWay);

    internal void LeaveParty()
    {
        SendEvent(LeaveRoom);
        HasStarted = false;
    }

    protected override void InitializeInternal()
    {
        HasStarted = false;
        relay.AddCallbacks(this);
        Enable();
    }

    protected override void DisposeInternal() => relay.RemoveCallbacks(this);

    void Start(string wish)
    {
        HasStarted = true;
        SendEvent(wish);
    }
}
