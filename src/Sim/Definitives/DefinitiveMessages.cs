/*
 * Announces the stages of an ultimate's cycle, both as signals and as events; signals pass the
 * hero first, while events pass the technique first.
 */
namespace Gorvash.Sim;

public interface ISignalOnDefinitiveTechniqueReady : ISignal
{
    void OnDefinitiveTechniqueReady(Frame frame, EntityRef source, EntityRef technique);
}

public interface ISignalOnDefinitiveTechniqueTrigger : ISignal
{
    void OnDefinitiveTechniqueTrigger(Frame frame, EntityRef source, EntityRef technique);
}

public interface ISignalOnDefinitiveTechniqueStart : ISignal
{
    void OnDefinitiveTechniqueStart(Frame frame, EntityRef source, EntityRef technique);
}

/// <summary>
/// Raised before FinishInternal runs. A use that is cancelled by a new trigger, or whose TTL is
/// below Instant, ends without it.
/// </summary>
public interface ISignalOnDefinitiveTechniqueFinish : ISignal
{
    void OnDefinitiveTechniqueFinish(Frame frame, EntityRef source, EntityRef technique);
}

[Event(40)]
public readonly partial record struct EventDefinitiveTechniqueTrigger(EntityRef technique, EntityRef character);

[Event(41)]
public readonly partial record struct EventDefinitiveTechniqueStart(EntityRef technique, EntityRef character);

[Event(42)]
public readonly partial record struct EventDefinitiveTechniqueFinish(EntityRef technique, EntityRef character);
