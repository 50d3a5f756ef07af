namespace Gorvash.Sim;

/// What holds for everything that moves.
public sealed class MovementConstantsData : Asset
{
    public const string MOVEMENT_CONSTANTS_DATA = "Resources/DB/MovementConstants";

    /// For how many seconds whoever is knocked back cannot steer.
    public FP RecoilPushStopTime;

    public static MovementConstantsData Of(Frame frame) =>
        frame.StaticAssets.Find<MovementConstantsData>(MOVEMENT_CONSTANTS_DATA)
        ?? throw new InvalidOperationException($"The match has no asset '{MOVEMENT_CONSTANTS_DATA}'. Add it to the static assets.");
}
