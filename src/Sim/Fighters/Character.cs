using Newtonsoft.Json;

namespace Gorvash.Sim;

/// A hero: its hero data id and definitive-technique aiming state.
[FrameData(647)]
public partial struct Character : IComponent
{
    /// The hero faces the definitive technique's aim.
    public bool RotateWithDefinitive;
    /// Last non-zero aim of the definitive technique.
    public FPVector2 PreviousValidDefinitiveDirection;
    /// Id of the hero's character data asset.
    public QStringUtf8_27 DataId;
}

/// One player's hero as it enters a match. Its path differs from player to player. The player sends it, so nothing in it may be null.
[AssetKind(179)]
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class CharacterData : Asset
{
    public const string PROTOTYPE_PATH_FORMAT = "Resources/DB/Characters/Entities/{0}_ENTITY|EntityPrototype";

    /// Which hero this is; it hides the number that the asset database gave.
    public new QStringUtf8_27 Id;
    public int Level;
    public int Elo;
    public QStringUtf8_27 SkinId;
    public QStringUtf8_27 ShopGeneratorId;
    /// Empty for a hero without one.
    public QStringUtf8_27 PassiveSkillId;
    public List<QStringUtf8_27> SkillTreeIds = [];
    public List<InitialStatValue> InitialStatValues = [];

    public string PrototypePath => string.Format(PROTOTYPE_PATH_FORMAT, Id);
}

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

public static class CharacterConstants
{
    public const string CHARACTER_COMMON_DATA = "CHARACTER_LIMITS";
    public const string PLAYER_PREFIX = "Player_";

    /// Players are counted from 1, slots from 0.
    public static string GetPlayerId(int slot) => PLAYER_PREFIX + (slot + 1);
}
