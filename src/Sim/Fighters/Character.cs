using Newtonsoft.Json;

namespace Gorvash.Sim;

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
