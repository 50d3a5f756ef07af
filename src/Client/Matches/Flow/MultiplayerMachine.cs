using Gorvash.Economy;

namespace Gorvash.Client;

/// One online match, from the play button to the report. The flow itself is content/graphs/multiplayer.json.
public sealed class MultiplayerMachine(RelayClient relay, MultiplayerEventsEmitter emitter) : MatchMachine("multiplayer"), IRelayListener
{
    const string Start = "MULTIPLAYER / START";
    const string FinishBattle = "MULTIPLAYER / FINISH BATTLE";
    const string FinishSimulation = "MULTIPLAYER / FINISH SIM";
    const string WalkOut = "MULTIPLAYER / LEAVE";
    const string Solo = "MULTIPLAYER / FORCE SOLO MODE";
    const string Cancel = "MULTIPLAYER / CANCEL MATCHMAKING";
    const string ConnectionLost = "MULTIPLAYER / DISCONNECTED";

    /// The player has asked for the next match, and the last is still being reported.
    public bool StartsAgain { get; private set; }

    /// What ended this match's connection, if something did.
    internal DisconnectCause? DisconnectCause { get; private set; }

    /// While the last match is still being reported, the next one begins as soon as that is done.
    public void StartMultiplayer()
    {
        if (HasStarted)
        {
            StartsAgain = !IsMatchmakingStartFlagActive;
            return;
        }

        HasStarted = true;
        StartsAgain = false;
        DisconnectCause = null;
        IsSimStartFlagActive = false;
        emitter.OnMatchmakingStarted();
        SendEvent(Start);
    }

    /// Works until the simulation starts.
    public void CancelMatchmaking()
    {
        StartsAgain = false;
        if (!HasStarted || !IsMatchmakingStartFlagActive || IsSimStartFlagActive) return;

        IsMatchmakingStartFlagActive = false;
        SendEvent(Cancel);
        Log.Info(Cancel + " sent");
    }

    /// Stops waiting for other people.
    public void ActivateSoloMode()
    {
        if (!HasStarted) return;

        SendEvent(Solo);
        Log.Info(Solo + " sent");
    }

    public override void Leave()
    {
        if (HasStarted && IsSimStartFlagActive) SendEvent(WalkOut);
    }

    public override void SendFSMFinishEvent()
    {
        if (HasStarted) SendEvent(FinishBattle);
    }

    public void OnRelayReport(RelayReport report)
    {
        if (RelayEvents.NameOf(report) is not { } name) return;

        SendEvent(name);
        Log.Info($"#Multiplayer machine# Event received. Send {name} event");
        if (report is Disconnected disconnected) Log.Info($"Cause of disconnections is {disconnected.Cause}");

        var isLoss = report is RelayReport.LeftRoom or Disconnected { Cause: not Client.DisconnectCause.ByClient };
        if (!isLoss || !IsMatchmakingStartFlagActive) return;

        DisconnectCause = (report as Disconnected)?.Cause;
        SendEvent(ConnectionLost);
    }

    internal void FinishSim()
    {
        if (!HasStarted) return;

        SendEvent(FinishSimulation);
        HasStarted = false;
        if (StartsAgain) StartMultiplayer();
    }

    protected override void InitializeInternal()
    {
        StartsAgain = false;
        relay.AddCallbacks(this);
        base.InitializeInternal();
    }

    protected override void DisposeInternal() => relay.RemoveCallbacks(this);
}
