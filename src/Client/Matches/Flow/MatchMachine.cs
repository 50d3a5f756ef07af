using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>What the graph of a match among strangers and that of a party's match have in common, so that they can share their actions.</summary>
public abstract class MatchMachine(MachineGraph graph) : Fsm(graph), IMatchMachine
{
    const string SIM_START_FLAG = "SimStartFlag", MATCHMAKING_START_FLAG = "MatchmakingStartFlag",
        LAST_MATCH_RESULT_RECEIVED_FLAG = "LastMatchResultReceived";

    /// <summary>The match that is on its way or running is this machine's.</summary>
    public bool HasStarted { get; private protected set; }

    /// <summary>From the start of the simulation to the game over.</summary>
    public bool IsSimStartFlagActive { get => GetBool(SIM_START_FLAG); internal set => SetBool(SIM_START_FLAG, value); }

    /// <summary>From the first step to the game over or a cancel. Only then is a lost connection a failure.</summary>
    public bool IsMatchmakingStartFlagActive
    {
        get => GetBool(MATCHMAKING_START_FLAG);
        internal set => SetBool(MATCHMAKING_START_FLAG, value);
    }

    /// <summary>The report of the last match has been answered, well or badly.</summary>
    public bool IsLastMatchResultReceivedActive
    {
        get => GetBool(LAST_MATCH_RESULT_RECEIVED_FLAG);
        set => SetBool(LAST_MATCH_RESULT_RECEIVED_FLAG, value);
    }

    /// <summary>From the player's own end in the match until they go on.</summary>
    public bool IsRankingOpen { get; private set; }

    /// <summary>From there until the report has been answered, well or badly. The prizes are on their way.</summary>
    public bool IsResultUnderway { get; internal set; }

    public void FinishMultiplayer()
    {
        if (!HasStarted) return;

        IsSimStartFlagActive = false;
        IsRankingOpen = IsResultUnderway = true;
    }

    public void Exit() => IsRankingOpen = false;

    public abstract void Leave();

    public abstract void SendFSMFinishEvent();

    protected override void InitializeInternal()
    {
        HasStarted = false;
        IsRankingOpen = IsResultUnderway = false;
        IsSimStartFlagActive = false;
        IsMatchmakingStartFlagActive = false;
        Enable();
    }
}
