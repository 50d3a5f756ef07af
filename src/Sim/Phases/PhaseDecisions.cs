namespace Gorvash.Sim;

/// <summary>True once every expected player has a hero, has connected and has loaded the match.</summary>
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

/// <summary>True once the match clock has `threshold` seconds left, or fewer.</summary>
public sealed class MatchTimerPhaseGameHFSMDecision : HFSMDecision
{
    public int threshold;

    public override bool Decide(Frame frame, EntityRef entity) =>
        frame.TryGetSingleton<MatchTimer>(out var clock) && clock.Value.timer.TimeLeft <= threshold;
}

/// <summary>
/// True once the match is decided. The clock still runs after the last
/// remaining hero has won, so a graph checks this before it opens another shop.
/// </summary>
public sealed class IsGameOverHFSMDecision : HFSMDecision
{
    public override bool Decide(Frame frame, EntityRef entity) => frame.Global.IsGameOver;
}
