using static Gorvash.Economy.TokenEntityErrorCodes;

namespace Gorvash.Server;

/// <summary>Raises a token entity by one level, for tokens and currencies. If it is a hero's, the player must own the hero.</summary>
abstract class LevelUpCommand(string path) : PlayerCommand(path)
{
    public sealed override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var id = call.Parameters.Text(Wire.LevelUp.Entity);
        if (game.tokenEntities.Find(id) is not { } table || !player.Data.TokenEntities.TryGetValue(id, out var entity))
            throw new Refusal(INVALID_STATIC_ID, "there is no such token entity");

        if (game.gorvashCharacters.Values.FirstOrDefault(hero => hero.tokenEntityId == id) is { } owner) player.OwnedHero(owner.Id);
        if (entity.Level >= table.MaxLevel) throw new Refusal(MAX_LEVEL, "it is at its last level");

        var tokens = table.levelUpTokens.Row(entity.Level);
        if (entity.Tokens < tokens) MakeUpFor(tokens - entity.Tokens, table, player);
        foreach (var (resource, amount) in table.PriceToLeave(entity.Level))
            call.PayOrExchange(player, resource, amount, NOT_ENOUGH_RESOURCES);

        entity.Tokens = Math.Max(0, entity.Tokens - tokens);
        entity.Level++;
    }

    protected virtual void MakeUpFor(int missingTokens, GameTokenEntityStaticModel table, Player player) =>
        throw new Refusal(NOT_ENOUGH_RESOURCES, $"{missingTokens} tokens are missing");
}

sealed class LevelUp() : LevelUpCommand(Wire.LevelUp.Path);

sealed class BuyLevelUp() : LevelUpCommand(Wire.LevelUp.BuyPath)
{
    protected override void MakeUpFor(int missingTokens, GameTokenEntityStaticModel table, Player player)
    {
        if (table.tokenToGems <= 0) throw new Refusal(NOT_ENOUGH_RESOURCES, "these tokens have no price in gems");

        player.Account.Pay(eResource.GEMS.ToStaticId(), checked(missingTokens * table.tokenToGems), NOT_ENOUGH_RESOURCES);
    }
}
