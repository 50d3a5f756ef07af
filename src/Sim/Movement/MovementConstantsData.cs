namespace Gorvash.Sim;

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
