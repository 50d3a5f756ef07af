namespace Gorvash.Server;

static class OwnedHeroes
{
    /// Refuses the call unless the player owns the hero.
    public static GameGorvashCharacterDynamicModel OwnedHero(this Player player, string heroId) =>
        player.Data.Heroes.GetValueOrDefault(heroId) is { Unlocked: true } hero
            ? hero
            : throw new Refusal(CharacterCallErrorCodes.HOLLOWKIN_NOT_UNLOCKED, "the player does not own that hero");

    public static int LevelOf(this Player player, GameGorvashCharacterStaticModel hero) =>
        player.Data.TokenEntities.GetValueOrDefault(hero.tokenEntityId ?? "")?.Level ?? 0;
}
