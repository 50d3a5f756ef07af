using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// One match of a party, from the moment at which all are back in its room to the report.
/// The flow itself is content/graphs/party/match.json.
public sealed class PartyMultiplayerMachine(RelayClientWrapper relay) : MatchMachine("party/match"), IRelayListener
{
    const string PARTYMULTIPLAYER_PREFIX = "PARTYMULTIPLAYER / ";

    public override void Leave()
    {
        if (HasStarted && IsSimStartFlagActive) SendEvent(PARTYMULTIPLAYER_PREFIX + "LEAVE");
    }

    public override void SendFSMFinishEvent()
    {
        if (HasStarted) SendEvent(PARTYMULTIPLAYER_PREFIX + "FINISH");
        HasStarted = false;
    }

    public void OnRelayReport(RelayReport report)
    {
        if (report is not Disconnected disconnected) return;

        var isError = disconnected.Cause != DisconnectCause.ByClient && IsMatchmakingStartFlagActive;
        SendEvent(isError ? PARTYMULTIPLAYER_PREFIX + "DISCONNECTED BY ERROR" : RelayConstants.RELAY_DISCONNECTED);
    }

    internal void StartMultiplayer()
    {
        HasStarted = true;
        IsSimStartFlagActive = false;
        IsMatchmakingStartFlagActive = true;
        IsLastMatchResultReceivedActive = false;
        SendEvent(PARTYMULTIPLAYER_PREFIX + "START");
    }

    internal void Abandon()
    {
        HasStarted = IsResultUnderway = false;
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
