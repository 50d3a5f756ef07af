namespace Gorvash.Sim;

/// Runs down the stop windows. The moving itself is done earlier in the tick, by whoever steers.
public sealed class MovementSystem : GameplaySystem<Movement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Movement movement) => movement.Update(frame, entity);
}

/// What holds for everything that moves.
[AssetKind(281)]
public sealed class MovementConstantsData : Asset
{
    public const string MOVEMENT_CONSTANTS_DATA = "Resources/DB/MovementConstants";

    static readonly AssetRef<MovementConstantsData> Reference = AssetRef<MovementConstantsData>.Static(MOVEMENT_CONSTANTS_DATA);

    /// For how many seconds whoever is knocked back cannot steer.
    public FP RecoilPushStopTime;

    /// Null, with an error in the log, when the match was set up without it.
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
