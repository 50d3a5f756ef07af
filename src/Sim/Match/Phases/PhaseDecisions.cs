namespace Gorvash.Sim;

/// Everybody who is expected has connected and loaded, and there is somebody to play.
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

/// The clock has come down to so many seconds.
public sealed class MatchTimerPhaseGameHFSMDecision : HFSMDecision
{
    public int threshold;

    public override bool Decide(Frame frame, EntityRef entity) =>
        frame.TryGetSingleton<MatchTimer>(out var clock) && clock.Value.timer.TimeLeft <= threshold;
}
