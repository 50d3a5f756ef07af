using Newtonsoft.Json;

namespace Gorvash.Sim;

/// <summary>A hero: its hero data id and definitive-technique aiming state.</summary>
[FrameData(647)]
public partial struct Character : IComponent
{
    /// <summary>The hero turns towards the aim when it fires its definitive technique.</summary>
    public bool RotateWithDefinitive;
    /// <summary>
    /// The aim of the definitive technique when its button was last held: direction times strength, or zero without an aim.
    /// </summary>
    public FPVector2 PreviousValidDefinitiveDirection;
    /// <summary>Id of the hero's character data asset.</summary>
    public QStringUtf8_27 DataId;
}

/// <summary>
/// A player's hero as it enters a match. Each player's hero has its own asset
/// path. The player's client sends this data, so null is refused for every member.
/// </summary>
[AssetKind(179)]
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class CharacterData : Asset
{
    public const string PROTOTYPE_PATH_FORMAT = "Resources/DB/Characters/Entities/{0}_ENTITY|EntityPrototype";

    /// <summary>Id of the hero. Hides `Asset.Id`, the number that the asset database assigns.</summary>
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

/// <summary>Values that are the same for all heroes of a match.</summary>
[AssetKind(173)]
public sealed class CharacterCommonData : Asset
{
    static readonly QStringUtf8_27 DataId = CharacterConstants.CHARACTER_COMMON_DATA;

    /// <summary>Souls for defeating a hero, rounded down.</summary>
    public FP CharacterSoulsOnDefeat;
    public FP CharacterPointsOnDefeat;
    /// <summary>The time between the shots of a burst.</summary>
    public FP MultipleAttackCadence = FP.One / 10;
    public int InitialSouls;
    public int InitialPoints;
    public Dictionary<EStatType, StatLimit> StatLimits = [];

    /// <summary>Returns the match's common hero data. Null, with an error in the log, if the match has none.</summary>
    public static CharacterCommonData? Of(Frame frame) => frame.FindDynamic<CharacterCommonData>(DataId);
}

public static class CharacterConstants
{
    public const string CHARACTER_COMMON_DATA = "CHARACTER_LIMITS";
    public const string PLAYER_PREFIX = "Player_";

    /// <summary>Players are counted from 1, slots from 0.</summary>
    public static string GetPlayerId(int slot) => PLAYER_PREFIX + (slot + 1);
}
