namespace Gorvash.Sim;

/// <summary>Runs down the stop windows. The moving itself is done earlier in the tick, by whoever steers.</summary>
public sealed class MovementSystem : GameplaySystem<Movement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Movement movement) => movement.Update(frame, entity);
}

/// <summary>What holds for everything that moves.</summary>
[AssetKind(281)]
public sealed class MovementConstantsData : Asset
{
    public const string MOVEMENT_CONSTANTS_DATA = "Resources/DB/MovementConstants";

    static readonly AssetRef<MovementConstantsData> Reference = AssetRef<MovementConstantsData>.Static(MOVEMENT_CONSTANTS_DATA);

    /// <summary>For how many seconds whoever is knocked back cannot steer.</summary>
    public FP RecoilPushStopTime;

    /// <summary>Null, with an error in the log, when the match was set up without it.</summary>
    public static MovementConstantsData? Of(Frame frame) => frame.Find(Reference);
}

public interface ISignalOnCharacterMovementStopped : ISignal
{
    void OnCharacterMovementStopped(Frame frame, EntityRef character);
}

public interface ISignalOnCharacterMovementStarted : ISignal
{
    void OnCharacterMovementStarted(Frame frame, EntityRef character);
}

public interface ISignalOnToggleControllers : ISignal
{
    void OnToggleControllers(Frame frame, bool value);
}
