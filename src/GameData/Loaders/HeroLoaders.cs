using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// The heroes of the bots, which every client builds for itself, and a player's own, which it sends to the others.
sealed class CharacterDynamicAssetLoader(GorvashGameStaticModel data, IReadOnlyList<BotModel> bots)
    : IDynamicAssetLoader<HeroLoadout>
{
    public IEnumerable<(string, HeroLoadout)> GetAllModels() => bots.Select(bot => (bot.CharacterDataId, bot.Hero));

    public Asset Transform(HeroLoadout loadout)
    {
        var hero = data.FindHero(loadout.HeroId) ?? throw new GameDataException(
            $"There is no hero \"{loadout.HeroId}\". Choose one of {string.Join(", ", data.gorvashCharacters.Keys)}.");

        return new CharacterData
        {
            Id = hero.Id,
            Level = loadout.Level,
            Elo = loadout.Elo,
            SkinId = loadout.SkinId ?? hero.DefaultSkin ?? "",
            ShopGeneratorId = hero.ShopGeneratorId ?? "",
            PassiveSkillId = hero.PasiveSkill ?? "",
            SkillTreeIds = [.. loadout.SkillIds],
            InitialStatValues =
            [
                .. Enum.GetValues<EStatType>().Select(stat =>
                    new InitialStatValue { Type = stat, InitialValue = hero.GetStatValueByLevel(stat, loadout.Level).ToFP() }),
            ],
        };
    }
}
