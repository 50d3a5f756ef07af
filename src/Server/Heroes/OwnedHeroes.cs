namespace Gorvash.Server;

static class OwnedHeroes
{
    /// <summary>Refuses the call unless the player owns the hero.</summary>
    public static GameGorvashCharacterDynamicModel OwnedHero(this Player player, string heroId) =>
        player.Data.Heroes.GetValueOrDefault(heroId) is { Unlocked: true } hero
            ? hero
            : throw new Refusal(CharacterCallErrorCodes.HOLLOWKIN_NOT_UNLOCKED, "the player does not own that hero");

    /// <summary>The hero as it would enter a match now.</summary>
    public static HeroLoadout LoadoutOf(this Player player, GameGorvashCharacterDynamicModel hero, GorvashGameStaticModel game)
    {
        var model = game.gorvashCharacters[hero.Id];
        var nodes = game.skillTrees.Find(model.skillTreeId)?.skillNodes ?? [];
        var unlocked = nodes.Where(id => player.Data.SkillNodes.GetValueOrDefault(id) is { Unlocked: true });
        return new(hero.Id, player.LevelOf(model))
        {
            SkinId = hero.SelectedSkinId ?? model.defaultSkin,
            Elo = hero.Elo,
            SkillIds = [.. unlocked.Select(id => game.skillNodes.Find(id)?.skillId).OfType<string>()],
        };
    }

    public static int LevelOf(this Player player, GameGorvashCharacterStaticModel hero) =>
        player.Data.TokenEntities.GetValueOrDefault(hero.tokenEntityId ?? "")?.Level ?? 0;
}
