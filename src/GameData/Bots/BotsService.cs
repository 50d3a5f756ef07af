using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// The bots of the next or the running match. Whoever fills the room sets their number, which stays until it is set again.
/// </summary>
public sealed class BotsService(GorvashGameStaticModel data)
{
    public bool FillWithBots { get; set; }
    public int BotsAmount { get; set; }

    /// <summary>The slot of the first bot, which is the number of players.</summary>
    public int FirstBotIndex { get; set; }

    /// <summary>The bots that were generated last.</summary>
    public IReadOnlyList<BotModel> BotModels { get; private set; } = [];

    /// <summary>Replaces `BotModels` with new bots, or with none if the room isn't filled with bots.</summary>
    /// <exception cref="GameDataException"/>
    public IReadOnlyList<BotModel> GenerateBotsForCurrentRoom(int seed, int roomElo, IReadOnlyList<HeroLoadout> players) =>
        BotModels = FillWithBots ? new BotsDataService(data).GetBotsData(seed, FirstBotIndex, BotsAmount, roomElo, players) : [];

    public static string GetBotCharacterIdForBot(int slot) => CharacterConstants.GetPlayerId(slot);

    /// <summary>
    /// Returns a bot by its number, which counts from 0. A number that is out of range returns the first
    /// or the last bot. Throws if there are no bots.
    /// </summary>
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

    /// <summary>The path of the static asset that has the values of the bot's blackboard.</summary>
    public string? Temper { get; init; }

    public string CharacterDataId => CharacterConstants.GetPlayerId(Slot);

    public string ID => CharacterBotCreatorHelper.BOT_PREFIX + CharacterDataId;
}
