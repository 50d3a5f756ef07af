using Newtonsoft.Json;

namespace Gorvash.Sim;

/// <summary>A hero: its hero data id and definitive-technique aiming state.</summary>
[FrameData(647)]
public partial struct Character : IComponent
{
    /// <summary>The hero faces the definitive technique's aim.</summary>
    public bool RotateWithDefinitive;
    /// <summary>Last non-zero aim of the definitive technique.</summary>
    public FPVector2 PreviousValidDefinitiveDirection;
    /// <summary>Id of the hero's character data asset.</summary>
    public QStringUtf8_27 DataId;
}

/// <summary>One player's hero as it enters a match. Its path differs from player to player. The player sends it, so nothing in it may be null.</summary>
[AssetKind(179)]
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class CharacterData : Asset
{
    public const string PROTOTYPE_PATH_FORMAT = "Resources/DB/Characters/Entities/{0}_ENTITY|EntityPrototype";

    /// <summary>Which hero this is; it hides the number that the asset database gave.</summary>
    public new QStringUtf8_27 Id;
    public int Level;
    public int Elo;
    public QStringUtf8_27 SkinId;
    public QStringUtf8_27 ShopGeneratorId;
    /// <summary>Empty for a hero without one.</summary>
    public QStringUtf8_27 PassiveSkillId;
    public List<QStringUtf8_27> SkillTreeIds = [];
    public List<InitialStatValue> InitialStatValues = [];

    public string PrototypePath => string.Format(PROTOTYPE_PATH_FORMAT, Id);
}

/// <summary>What holds for all heroes of a match.</summary>
[AssetKind(173)]
public sealed class CharacterCommonData : Asset
{
    static readonly QStringUtf8_27 DataId = CharacterConstants.CHARACTER_COMMON_DATA;

    /// <summary>For whoever defeats a hero; the whole part counts.</summary>
    public FP CharacterSoulsOnDefeat;
    public FP CharacterPointsOnDefeat;
    /// <summary>The time between the shots of a burst.</summary>
    public FP MultipleAttackCadence = FP.One / 10;
    public int InitialSouls;
    public int InitialPoints;
    public Dictionary<EStatType, StatLimit> StatLimits = [];

    /// <summary>Null, with an error in the log, when the match was set up without it.</summary>
    public static CharacterCommonData? Of(Frame frame) => frame.FindDynamic<CharacterCommonData>(DataId);
}

public static class CharacterConstants
{
    public const string CHARACTER_COMMON_DATA = "CHARACTER_LIMITS";
    public const string PLAYER_PREFIX = "Player_";

    /// <summary>Players are counted from 1, slots from 0.</summary>
    public static string GetPlayerId(int slot) => PLAYER_PREFIX + (slot + 1);
}
