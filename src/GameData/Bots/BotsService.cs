using Gorvash.Sim;

namespace Gorvash.GameData;

/// The bots of the coming or running match. Whoever fills the room says how many; that stays until it is said again.
public sealed class BotsService(GorvashGameStaticModel data)
{
    public bool FillWithBots { get; set; }
    public int BotsAmount { get; set; }

    /// The slot of the first bot, which is the number of players.
    public int FirstBotIndex { get; set; }

    /// Those that were generated last.
    public IReadOnlyList<BotModel> BotModels { get; private set; } = [];

    /// <exception cref="GameDataException"/>
    public IReadOnlyList<BotModel> GenerateBotsForCurrentRoom(int seed, int roomElo, IReadOnlyList<HeroLoadout> players) =>
        BotModels = FillWithBots ? new BotsDataService(data).GetBotsData(seed, FirstBotIndex, BotsAmount, roomElo, players) : [];

    public static string GetBotCharacterIdForBot(int slot) => CharacterConstants.GetPlayerId(slot);

    /// Counted from the first bot; a number outside gives the first or the last. Ask only while there are bots.
    public BotModel GetBotDataForBot(int number) => BotModels[Math.Clamp(number, 0, BotModels.Count - 1)];
}

/// The bot of one player slot. Every client of a match must have the same ones.
public sealed record BotModel(int Slot, string Name, HeroLoadout Hero)
{
    public ePathfindingType PathfindingType { get; init; }
    public eDefinitiveTechniqueStrategy DefinitiveTechniqueStrategy { get; init; }
    public eShoppingStrategy ShoppingStrategy { get; init; }
    public eTargetMovementStrategy TargetMovementStrategy { get; init; }
    public IReadOnlyList<string> BannedRelics { get; init; } = [];
    public IReadOnlyList<string> PrioritizedRelics { get; init; } = [];

    /// The path of its blackboard's values among the static assets.
    public string? Temper { get; init; }

    public string CharacterDataId => CharacterConstants.GetPlayerId(Slot);

    public string ID => CharacterBotCreatorHelper.BOT_PREFIX + CharacterDataId;
}
