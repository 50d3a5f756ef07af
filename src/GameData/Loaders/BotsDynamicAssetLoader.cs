/*
 * Turns the bots given to the constructor, not records of the game data, into assets keyed by
 * their ID. CharacterDataId is a link: CharacterDynamicAssetLoader uses the same value as the key
 * of the bot's hero.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

sealed class BotsDynamicAssetLoader(IReadOnlyList<BotModel> bots) : IDynamicAssetLoader<BotModel>
{
    public IEnumerable<(string, BotModel)> GetAllModels() => bots.Select(bot => (bot.ID, bot));

    public Asset Transform(BotModel bot) => new BotData
    {
        Id = bot.ID,
        CharacterDataId = bot.CharacterDataId,
        BotName = bot.Name,
        PathfindingType = bot.PathfindingType,
        DefinitiveTechniqueStrategy = bot.DefinitiveTechniqueStrategy,
        ShoppingStrategy = bot.ShoppingStrategy,
        TargetMovementStrategy = bot.TargetMovementStrategy,
        BannedRelics = [.. bot.BannedRelics],
        PrioritizedRelics = [.. bot.PrioritizedRelics],
        Temper = AssetRef<AIBlackboardInitializer>.Static(bot.Temper ?? ""),
    };
}
