using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>The bots of the coming or running match. Whoever fills the room says how many; that stays until it is said again.</summary>
public sealed class BotsService(GorvashGameStaticModel data)
{
    public bool FillWithBots { get; set; }
    public int BotsAmount { get; set; }

    /// <summary>The slot of the first bot, which is the number of players.</summary>
    public int FirstBotIndex { get; set; }

    /// <summary>Those that were generated last.</summary>
    public IReadOnlyList<BotModel> BotModels { get; private set; } = [];

    /// <exception cref="GameDataException"/>
    public IReadOnlyList<BotModel> GenerateBotsForCurrentRoom(int seed, int roomElo, IReadOnlyList<HeroLoadout> players) =>
        BotModels = FillWithBots ? new BotsDataService(data).GetBotsData(seed, FirstBotIndex, BotsAmount, roomElo, players) : [];

    public static string GetBotCharacterIdForBot(int slot) => CharacterConstants.GetPlayerId(slot);

    /// <summary>Counted from the first bot; a number outside gives the first or the last. Ask only while there are bots.</summary>
    public BotModel GetBotDataForBot(int number) => BotModels[Math.Clamp(number, 0, BotModels.Count - 1)];
}

/// <summary>The bot of one player slot. Every client of a match must have the same ones.</summary>
public sealed record BotModel(int Slot, string Name, HeroLoadout Hero)
{
    public ePathfindingType PathfindingType { get; init; }
    public eDefinitiveTechniqueStrategy DefinitiveTechniqueStrategy { get; init; }
    public eShoppingStrategy ShoppingStrategy { get; init; }
    public eTargetMovementStrategy TargetMovementStrategy { get; init; }
    public IReadOnlyList<string> BannedRelics { get; init; } = [];
    public IReadOnlyList<string> PrioritizedRelics { get; init; } = [];

    /// <summary>The path of its blackboard's values among the static assets.</summary>
    public string? Temper { get; init; }

    public string CharacterDataId => CharacterConstants.GetPlayerId(Slot);

    public string ID => CharacterBotCreatorHelper.BOT_PREFIX + CharacterDataId;
}
