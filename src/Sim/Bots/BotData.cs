using Newtonsoft.Json;

namespace Gorvash.Sim;

/// <summary>A bot for a slot without a player: its hero, its name and how it plays.</summary>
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
    /// <summary>Relics that the bot never buys.</summary>
    public List<QStringUtf8_27> BannedRelics = [];
    /// <summary>Relics that the bot buys before any other.</summary>
    public List<QStringUtf8_27> PrioritizedRelics = [];
    /// <summary>How quick and careful the bot is, see `BotBlackboard`. If not set, the temper in the hero's prototype applies.</summary>
    public AssetRef<AIBlackboardInitializer> Temper;

    /// <summary>Returns the bot of a slot, or null if a player has it.</summary>
    public static BotData? Of(Frame frame, int slot) =>
        (uint)slot < IdsBySlot.Length && frame.TryFindDynamic<BotData>(IdsBySlot[slot], out var bot) ? bot : null;
}
