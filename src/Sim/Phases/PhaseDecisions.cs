namespace Gorvash.Sim;

/// <summary>Everybody who is expected has connected and loaded, and there is somebody to play.</summary>
public sealed class StartGameWithPlayerNumberHFSMDecision : HFSMDecision
{
    public override bool Decide(Frame frame, EntityRef entity)
    {
        ref var global = ref frame.Global;
        return global.AllPlayersReady
            && global.CreatedBots + global.ConnectedPlayersNumber >= global.ExpectedPlayerCount
            && global.CreatedBots + global.ReadyPlayersNumber >= global.ExpectedPlayerCount;
    }
}

/// <summary>The clock has come down to so many seconds.</summary>
public sealed class MatchTimerPhaseGameHFSMDecision : HFSMDecision
{
    public int threshold;

    public override bool Decide(Frame frame, EntityRef entity) =>
        frame.TryGetSingleton<MatchTimer>(out var clock) && clock.Value.timer.TimeLeft <= threshold;
}

/// <summary>The places stand. The clock runs on after a last hero has won, so a graph asks this before it opens another shop.</summary>
public sealed class IsGameOverHFSMDecision : HFSMDecision
{
    public override bool Decide(Frame frame, EntityRef entity) => frame.Global.IsGameOver;
}
