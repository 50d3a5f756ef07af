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
    public IReadOnlyList<BotModel> GenerateBotsForCurrentRoom(int seed, int roomElo, IReadOnlyList<int> playerLevels) =>
        BotModels = FillWithBots ? new BotsDataService(data).GetBotsData(seed, FirstBotIndex, BotsAmount, roomElo, playerLevels) : [];

    public static string GetBotCharacterIdForBot(int slot) => CharacterConstants.GetPlayerId(slot);

    /// Counted from the first bot; a number outside gives the first or the last. Ask only while there are bots.
    public BotModel GetBotDataForBot(int number) => BotModels[Math.Clamp(number, 0, BotModels.Count - 1)];
}
