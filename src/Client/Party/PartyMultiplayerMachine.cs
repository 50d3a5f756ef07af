/*
 * Translates calls from the party and disconnect reports from the relay into events for the match
 * graph. `StartMultiplayer` must come first, since `Leave` and `SendFSMFinishEvent` send nothing
 * until `HasStarted` is set. The relay's reports arrive only between `InitializeInternal` and
 * `DisposeInternal`.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// One match of a party, from the moment at which all are back in its room to the report.
/// The flow itself is content/graphs/party/match.json.
/// </summary>
public sealed class PartyMultiplayerMachine(RelayClientWrapper relay) : MatchMachine(Graph), IRelayListener
{
    const string PARTYMULTIPLAYER_PREFIX = "PARTYMULTIPLAYER / ";
    const string Begin = PARTYMULTIPLAYER_PREFIX + "START";
    const string Finish = PARTYMULTIPLAYER_PREFIX + "FINISH";
    const string WalkOut = PARTYMULTIPLAYER_PREFIX + "LEAVE";
    const string CutOff = PARTYMULTIPLAYER_PREFIX + "DISCONNECTED BY ERROR";

    static readonly MachineGraph Graph = new("party/match")
    {
        Heard = [Begin, Finish, WalkOut, CutOff, RelayConstants.RELAY_DISCONNECTED],
        Variables = Flags,
    };

    public override void Leave()
    {
        if (HasStarted && IsSimStartFlagActive) SendEvent(WalkOut);
    }

    public override void SendFSMFinishEvent()
    {
        // Clearing `HasStarted` afterwards makes a second call send nothing.
        if (HasStarted) SendEvent(Finish);
        HasStarted = false;
    }

    public void OnRelayReport(RelayReport report)
    {
        if (report is not Disconnected disconnected) return;

        // With matchmaking flagged, `ServerStopped` gives `CutOff`. `ByClient`, or any cause
        // without that flag, gives the plain disconnect event.
        var isError = disconnected.Cause != DisconnectCause.ByClient && IsMatchmakingStartFlagActive;
        SendEvent(isError ? CutOff : RelayConstants.RELAY_DISCONNECTED);
    }

    internal void StartMultiplayer()
    {
        // The flags are set before `Begin` is sent, so leftovers of the previous match are gone
        // when the graph receives it.
        HasStarted = true;
        IsSimStartFlagActive = false;
        IsMatchmakingStartFlagActive = true;
        IsLastMatchResultReceivedActive = false;
        SendEvent(Begin);
    }

    /// <summary>
    /// Resets the flags without sending an event itself. A later `Leave` or `SendFSMFinishEvent`
    /// then does nothing.
    /// </summary>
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
