using Newtonsoft.Json;

namespace Gorvash.Sim;

/// Who plays in a slot without a player, and how.
[AssetKind(167)]
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class BotData : Asset
{
    public new QStringUtf8_27 Id;
    public QStringUtf8_27 CharacterDataId;
    public QStringUtf8_27 BotName;
    public ePathfindingType PathfindingType;
    public eDefinitiveTechniqueStrategy DefinitiveTechniqueStrategy;
    public eShoppingStrategy ShoppingStrategy;
    public eTargetMovementStrategy TargetMovementStrategy;
    /// Never bought.
    public List<string> BannedRelics = [];
    /// Bought before any other.
    public List<string> PrioritizedRelics = [];
}
