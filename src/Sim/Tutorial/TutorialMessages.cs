namespace Gorvash.Sim;

public interface ISignalOnTriggerAreaTriggered : ISignal
{
    void OnTriggerAreaTriggered(Frame frame, QStringUtf8_27 triggerEvent);
}

public interface ISignalOnInitTutorial : ISignal
{
    void OnInitTutorial(Frame frame);
}

public interface ISignalOnTutorialStartEnemyWaves : ISignal
{
    void OnTutorialStartEnemyWaves(Frame frame);
}

[Event(54)]
public readonly partial record struct EventTriggerAreaTriggered(QStringUtf8_27 triggerEvent);

[Event(58, Synced = true)]
public readonly partial record struct EventInitTutorial;

[Event(59, Synced = true)]
public readonly partial record struct EventTutorialStartLastPhase;
