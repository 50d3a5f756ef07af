namespace Gorvash.Sim;

/// <summary>Starts the tutorial: the game runs, but without the match clock and without enemy waves.</summary>
public sealed class InitTutorialAIAction : AIAction
{
    public override void Execute(Frame frame, EntityRef entity)
    {
        if (!frame.TryGetSingleton<MatchTimer>(out var clock))
        {
            Log.Error("#Match Timer# Couldn't find MatchTimer singleton component to Pause.");
            return;
        }

        clock.Value.PauseWithoutPausingGame(frame);
        frame.Signals.OnInitTutorial();
        frame.Events.InitTutorial();
    }
}

/// <summary>Ends the tutorial with a short fight against the clock.</summary>
public sealed class StartTutorialLastPhaseAIAction : AIAction
{
    /// <summary>In seconds.</summary>
    public ushort Time = 40;

    public override void Execute(Frame frame, EntityRef entity)
    {
        if (frame.TryGetSingleton<MatchTimer>(out var clock)) clock.Value.timer.SetMaxTime(Time);
        if (!MatchTimer.TryResume(frame)) return;

        frame.Signals.OnTutorialStartEnemyWaves();
        frame.Events.TutorialStartLastPhase();
    }
}

/// <summary>True if there are foes on the map or, if `Any` is false, if there are none.</summary>
public sealed class EnemiesLeftHFSMDecision : HFSMDecision
{
    public bool Any;

    public override bool Decide(Frame frame, EntityRef entity) => frame.Count<Enemy>() > 0 == Any;
}

public interface ISignalOnInitTutorial : ISignal
{
    void OnInitTutorial(Frame frame);
}

public interface ISignalOnTutorialStartEnemyWaves : ISignal
{
    void OnTutorialStartEnemyWaves(Frame frame);
}

[Event(58, Synced = true)]
public readonly partial record struct EventInitTutorial;

[Event(59, Synced = true)]
public readonly partial record struct EventTutorialStartLastPhase;
