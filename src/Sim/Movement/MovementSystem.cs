namespace Gorvash.Sim;

/// <summary>Counts down the time in which entities can't steer. Other systems steer and move them, earlier in the tick.</summary>
public sealed class MovementSystem : GameplaySystem<Movement>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Movement movement) => movement.Update(frame, entity);
}

/// <summary>Settings for everything that moves.</summary>
[AssetKind(281)]
public sealed class MovementConstantsData : Asset
{
    public const string MOVEMENT_CONSTANTS_DATA = "Resources/DB/MovementConstants";

    static readonly AssetRef<MovementConstantsData> Reference = AssetRef<MovementConstantsData>.Static(MOVEMENT_CONSTANTS_DATA);

    /// <summary>Seconds for which a fighter that was knocked back can't steer.</summary>
    public FP RecoilPushStopTime;

    /// <summary>Returns the match's settings for movement. Null, with an error in the log, if the match has none.</summary>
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
