namespace Gorvash.Sim;

/// <summary>Pauses the clock and the game while the players load.</summary>
public sealed class InitGameAIAction : AIAction
{
    public override void Execute(Frame frame, EntityRef entity) => MatchTimer.TryPause(frame);
}

/// <summary>Pauses the fight and starts a new phase.</summary>
public sealed class StartPreShopPhaseAIAction : AIAction
{
    public ushort Phase = 3;

    public override void Execute(Frame frame, EntityRef entity)
    {
        if (!MatchTimer.TryPause(frame)) return;

        frame.Global.CurrentPhase = Phase;
        frame.Signals.OnStartPhase(Phase);
        frame.Events.ChangePhase(Phase);
        frame.Events.StartPhasePreShop(Phase);
    }
}

/// <summary>Announces that the fight is about to go on. Before the first fight, this also opens the walls between the players.</summary>
public sealed class StartPostShopPhaseAIAction : AIAction
{
    public override void Execute(Frame frame, EntityRef entity)
    {
        if (frame.Global.CurrentPhase == 0) frame.Signals.PlayerWallOpen();
        frame.Events.StartPhasePostShop(frame.Global.CurrentPhase);
    }
}

/// <summary>Lets the clock and the game run.</summary>
public sealed class StartGameplayAIAction : AIAction
{
    public override void Execute(Frame frame, EntityRef entity)
    {
        if (MatchTimer.TryResume(frame)) frame.Events.StartGameplay();
    }
}

public sealed class EndGameAIAction : AIAction
{
    public override void Execute(Frame frame, EntityRef entity) =>
        frame.LogInfo("#Game Phases# -- <b><color=yellow>GamePhasesHFSM.Action - END GAME</color></b>");
}
