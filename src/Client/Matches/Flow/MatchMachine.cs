using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// What the graph of a match among strangers and that of a party's match have in common, so that they can share their actions.
public abstract class MatchMachine(string graphName) : Fsm(graphName), IMatchMachine
{
    const string SimStartFlag = "SimStartFlag", MatchmakingStartFlag = "MatchmakingStartFlag", ResultFlag = "LastMatchResultReceived";

    /// The match that is on its way or running is this machine's.
    public bool HasStarted { get; private protected set; }

    /// From the start of the simulation to the game over.
    public bool IsSimStartFlagActive { get => GetBool(SimStartFlag); internal set => SetBool(SimStartFlag, value); }

    /// From the first step to the game over or a cancel. Only then is a lost connection a failure.
    public bool IsMatchmakingStartFlagActive { get => GetBool(MatchmakingStartFlag); internal set => SetBool(MatchmakingStartFlag, value); }

    /// The report of the last match has been answered, well or badly.
    public bool IsLastMatchResultReceivedActive { get => GetBool(ResultFlag); set => SetBool(ResultFlag, value); }

    public void FinishMultiplayer()
    {
        if (HasStarted) IsSimStartFlagActive = false;
    }

    public abstract void Leave();

    public abstract void SendFSMFinishEvent();

    protected override void InitializeInternal()
    {
        HasStarted = false;
        IsSimStartFlagActive = false;
        IsMatchmakingStartFlagActive = false;
        Enable();
    }
}
