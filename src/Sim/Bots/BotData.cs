using Newtonsoft.Json;

namespace Gorvash.Sim;

/// <summary>Who plays in a slot without a player, and how.</summary>
[AssetKind(167)]
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class BotData : Asset
{
    static readonly QStringUtf8_27[] IdsBySlot =
    [
        .. Enumerable.Range(0, Input.MAX_COUNT).Select(slot => CharacterBotCreatorHelper.BOT_PREFIX + CharacterConstants.GetPlayerId(slot)),
    ];

    public new QStringUtf8_27 Id;
    public QStringUtf8_27 CharacterDataId;
    public QStringUtf8_27 BotName;
    public ePathfindingType PathfindingType;
    public eDefinitiveTechniqueStrategy DefinitiveTechniqueStrategy;
    public eShoppingStrategy ShoppingStrategy;
    public eTargetMovementStrategy TargetMovementStrategy;
    /// <summary>Never bought.</summary>
    public List<QStringUtf8_27> BannedRelics = [];
    /// <summary>Bought before any other.</summary>
    public List<QStringUtf8_27> PrioritizedRelics = [];
    /// <summary>How quick and how careful it is. Without one it has the temper that its hero's prototype names.</summary>
    public AssetRef<AIBlackboardInitializer> Temper;

    /// <summary>Null for a player's slot.</summary>
    public static BotData? Of(Frame frame, int slot) =>
        (uint)slot < IdsBySlot.Length && frame.TryFindDynamic<BotData>(IdsBySlot[slot], out var bot) ? bot : null;
}
