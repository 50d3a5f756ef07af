namespace Gorvash.Sim;

/// What holds for all heroes of a match.
[AssetKind(173)]
public sealed class CharacterCommonData : Asset
{
    static readonly QStringUtf8_27 DataId = CharacterConstants.CHARACTER_COMMON_DATA;

    /// For whoever defeats a hero; the whole part counts.
    public FP CharacterSoulsOnDefeat;
    public FP CharacterPointsOnDefeat;
    /// The time between the shots of a burst.
    public FP MultipleAttackCadence = FP.One / 10;
    public int InitialSouls;
    public int InitialPoints;
    public Dictionary<EStatType, StatLimit> StatLimits = [];

    /// Null, with an error in the log, when the match was set up without it.
    public static CharacterCommonData? Of(Frame frame) => frame.FindDynamic<CharacterCommonData>(DataId);
}
