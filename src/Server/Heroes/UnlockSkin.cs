namespace Gorvash.Server;

/// Sells a skin at its own price, to a player who has its hero. One without a price is a prize, and is not for sale.
sealed class UnlockSkin() : PlayerCommand(Wire.UnlockSkin.Path)
{
    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.UnlockSkin.Skin);
        if (call.Content.Model.skins.Find(id) is not { Cost: > 0, Resource: { } currency, CharacterId: { } heroId } skin)
            throw new Refusal(GameErrorCodes.StaticIdNotFound, "there is no such skin for sale");

        if (player.Data.Skins.GetValueOrDefault(id) is { IsUnlocked: true })
            throw new Refusal(SkinCallErrorCodes.SKIN_ALREADY_OWNED, "the player has that skin");

        player.OwnedHero(heroId);
        player.Account.Pay(currency, skin.Cost);
        call.Grant(player, Prize.Skin(id));
    }
}
