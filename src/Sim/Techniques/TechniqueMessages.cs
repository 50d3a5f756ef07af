namespace Gorvash.Sim;

public interface ISignalOnAutoTechniqueStart : ISignal
{
    void OnAutoTechniqueStart(Frame frame, EntityRef source, EntityRef technique, EntityRef target);
}

[Event(38)]
public readonly partial record struct EventAutoTechniqueTrigger(EntityRef technique, EntityRef character, int AttackCounter);

[Event(39)]
public readonly partial record struct EventAutoTechniquePerform(EntityRef technique, EntityRef character);
