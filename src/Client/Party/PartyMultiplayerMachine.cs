using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// One match of a party, from the moment at which all are back in its room to the report.
/// The flow itself is content/graphs/party/match.json.
public sealed class PartyMultiplayerMachine(RelayClient relay) : MatchMachine("party/match"), IRelayListener
{
    const string Prefix = "PARTYMULTIPLAYER / ";

    public override void Leave()
    {
        if (HasStarted && IsSimStartFlagActive) SendEvent(Prefix + "LEAVE");
    }

    public override void SendFSMFinishEvent()
    {
        if (HasStarted) SendEvent(Prefix + "FINISH");
        HasStarted = false;
    }

    public void OnRelayReport(RelayReport report)
    {
        if (report is not Disconnected disconnected) return;

        var isError = disconnected.Cause != DisconnectCause.ByClient && IsMatchmakingStartFlagActive;
        SendEvent(isError ? Prefix + "DISCONNECTED BY ERROR" : RelayConstants.RELAY_DISCONNECTED);
    }

    internal void StartMultiplayer()
    {
        HasStarted = true;
        IsSimStartFlagActive = false;
        IsMatchmakingStartFlagActive = true;
        IsLastMatchResultReceivedActive = false;
        SendEvent(Prefix + "START");
    }

    internal void Abandon()
    {
        HasStarted = false;
        IsSimStartFlagActive = false;
        IsMatchmakingStartFlagActive = false;
    }

    protected override void InitializeInternal()
    {
        relay.AddCallbacks(this);
        base.InitializeInternal();
    }

    protected override void DisposeInternal() => relay.RemoveCallbacks(this);
}
