using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// The party's room through its life. The flow itself is content/graphs/party/room.json.
public sealed class PartyRoomMachine(RelayClientWrapper relay) : Fsm("party/room"), IRelayListener
{
    const string PARTYROOM_PREFIX = "PARTYROOM / ";

    /// From the wish to be in a party to the wish to leave it.
    public bool HasStarted { get; private set; }

    /// It hears of the rooms of matches among strangers too, and is idle then.
    public void OnRelayReport(RelayReport report)
    {
        if (RelayEvents.NameOf(report) is not { } name) return;

        Log.Info($"#Party machine# Event received. Send {name} event");
        SendEvent(name);
    }

    internal void CreateParty() => Start("CREATE ROOM");

    internal void AcceptInvitation() => Start("ENTER ROOM");

    internal void ReturnToParty() => Start("COME BACK");

    internal void SendFSMEventRecreateRoom() => Start("RECREATE ROOM");

    internal void SendFSMEventJoinRecreatedRoom() => Start("JOIN RECREATED ROOM");

    /// Ends the player's own party inside this call, also one whose room is not made yet.
    internal void GiveWay() => SendEvent(PARTYROOM_PREFIX + "GIVE WAY");

    internal void LeaveParty()
    {
        SendEvent(PARTYROOM_PREFIX + "LEAVE ROOM");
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
        SendEvent(PARTYROOM_PREFIX + wish);
    }
}
