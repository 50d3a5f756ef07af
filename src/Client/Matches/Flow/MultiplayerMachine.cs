using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>One online match, from the play button to the report. The flow itself is content/graphs/multiplayer.json.</summary>
public sealed class MultiplayerMachine(RelayClientWrapper relay, MultiplayerEventsEmitter emitter, SimWrapper sim)
    : MatchMachine(Graph), IRelayListener
{
    const string MULTIPLAYER_START = "MULTIPLAYER / START";
    const string MULTIPLAYER_FINISH = "MULTIPLAYER / FINISH BATTLE";
    const string MULTIPLAYER_FINISH_SIM = "MULTIPLAYER / FINISH SIM";
    const string WalkOut = "MULTIPLAYER / LEAVE";
    const string MULTIPLAYER_SOLO = "MULTIPLAYER / FORCE SOLO MODE";
    const string MULTIPLAYER_CANCEL_MATCHMAKING = "MULTIPLAYER / CANCEL MATCHMAKING";
    const string MULTIPLAYER_DISCONNECTED = "MULTIPLAYER / DISCONNECTED";
    const string SearchAnew = "MULTIPLAYER / SEARCH ANEW";

    static readonly MachineGraph Graph = new("multiplayer")
    {
        Heard =
        [
            MULTIPLAYER_START, MULTIPLAYER_FINISH, MULTIPLAYER_FINISH_SIM, WalkOut, MULTIPLAYER_SOLO, MULTIPLAYER_CANCEL_MATCHMAKING,
            MULTIPLAYER_DISCONNECTED, SearchAnew, .. RelayEvents.All,
        ],
        Variables = Flags,
    };

    /// <summary>The player has asked for the next match, and the last is still being reported.</summary>
    public bool StartsAgain { get; private set; }

    /// <summary>True if the connection was lost during a match, and not just during a search.</summary>
    internal bool HasLostMatch { get; private set; }

    /// <summary>While the last match is still being reported, the next one begins as soon as that is done.</summary>
    public void StartMultiplayer()
    {
        if (HasStarted)
        {
            StartsAgain = !IsMatchmakingStartFlagActive;
            return;
        }

        HasStarted = true;
        StartsAgain = false;
        HasLostMatch = false;
        IsSimStartFlagActive = false;
        emitter.OnMatchmakingStarted();
        SendEvent(MULTIPLAYER_START);
    }

    /// <summary>Cancels the search. Does nothing once the simulation has started.</summary>
    public void CancelMatchmaking()
    {
        StartsAgain = false;
        if (!HasStarted || !IsMatchmakingStartFlagActive || IsSimStartFlagActive) return;

        IsMatchmakingStartFlagActive = false;
        SendEvent(MULTIPLAYER_CANCEL_MATCHMAKING);
        Log.Info(MULTIPLAYER_CANCEL_MATCHMAKING + " sent");
    }

    /// <summary>Stops waiting for other people.</summary>
    public void ActivateSoloMode()
    {
        if (!HasStarted) return;

        SendEvent(MULTIPLAYER_SOLO);
        Log.Info(MULTIPLAYER_SOLO + " sent");
    }

    public override void Leave()
    {
        if (HasStarted && IsSimStartFlagActive) SendEvent(WalkOut);
    }

    public override void SendFSMFinishEvent()
    {
        if (HasStarted) SendEvent(MULTIPLAYER_FINISH);
    }

    public void OnRelayReport(RelayReport report)
    {
        if (RelayEvents.NameOf(report) is not { } name) return;

        SendEvent(name);
        Log.Info($"#Multiplayer machine# Event received. Send {name} event");
        if (report is Disconnected disconnected) Log.Info($"Cause of disconnections is {disconnected.Cause}");

        var isLoss = report is RelayReport.LeftRoom or Disconnected { Cause: not DisconnectCause.ByClient };
        if (!isLoss || !IsMatchmakingStartFlagActive) return;

        // The relay has removed this client from the room for not responding. Before the match, searching for another room is enough.
        if (report is RelayReport.LeftRoom && !sim.IsSetUp)
        {
            SendEvent(SearchAnew);
            return;
        }

        HasLostMatch = IsSimStartFlagActive;
        SendEvent(MULTIPLAYER_DISCONNECTED);
    }

    internal void FinishSim()
    {
        if (!HasStarted) return;

        SendEvent(MULTIPLAYER_FINISH_SIM);
        HasStarted = IsResultUnderway = false;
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
