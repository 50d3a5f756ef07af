using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Base of the state machines for matches among strangers and in a party. It lets their graphs share actions.</summary>
public abstract class MatchMachine(MachineGraph graph) : Fsm(graph), IMatchMachine
{
    const string SIM_START_FLAG = "SimStartFlag", MATCHMAKING_START_FLAG = "MatchmakingStartFlag",
        LAST_MATCH_RESULT_RECEIVED_FLAG = "LastMatchResultReceived";

    /// <summary>The variables that the graph of each match machine must have.</summary>
    private protected static readonly Dictionary<string, Type> Flags = new()
    {
        [SIM_START_FLAG] = typeof(bool), [MATCHMAKING_START_FLAG] = typeof(bool), [LAST_MATCH_RESULT_RECEIVED_FLAG] = typeof(bool),
    };

    /// <summary>True while a match of this machine is being prepared or played.</summary>
    public bool HasStarted { get; private protected set; }

    /// <summary>True from the start of the simulation until the match is over for the player.</summary>
    public bool IsSimStartFlagActive { get => GetBool(SIM_START_FLAG); internal set => SetBool(SIM_START_FLAG, value); }

    /// <summary>
    /// True from the first step until the match is over or cancelled. Only then does a lost connection count as a failure.
    /// </summary>
    public bool IsMatchmakingStartFlagActive
    {
        get => GetBool(MATCHMAKING_START_FLAG);
        internal set => SetBool(MATCHMAKING_START_FLAG, value);
    }

    /// <summary>True once the report of the last match was answered or has failed.</summary>
    public bool IsLastMatchResultReceivedActive
    {
        get => GetBool(LAST_MATCH_RESULT_RECEIVED_FLAG);
        set => SetBool(LAST_MATCH_RESULT_RECEIVED_FLAG, value);
    }

    /// <summary>True from the player's end in the match until they leave the ranking.</summary>
    public bool IsRankingOpen { get; private set; }

    /// <summary>
    /// True from the player's end in the match until its report was answered or has failed. The answer brings the prizes.
    /// </summary>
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
