namespace Gorvash.Server;

sealed class SetSkin() : PlayerCommand(Wire.SetSkin.Path)
{
    public override void Run(Call call, Player player)
    {
        var hero = call.Content.Model.gorvashCharacters.Find(call.Parameters.Text(Wire.SetSkin.Hero));
        var skin = call.Content.Model.skins.Find(call.Parameters.Text(Wire.SetSkin.Skin));
        if (hero is null || skin is null) throw new Refusal(GameErrorCodes.StaticIdNotFound, "there is no such hero or skin");

        var owned = player.OwnedHero(hero.Id);
        if (skin.Id != hero.defaultSkin)
        {
            if (hero.skins?.Contains(skin.Id) != true)
                throw new Refusal(CharacterCallErrorCodes.SKIN_NOT_AVAILABLE_FOR_HOLLOWKIN, "the skin is another hero's");
            if (!player.Data.HasSkin(skin.Id))
                throw new Refusal(CharacterCallErrorCodes.SKIN_NOT_UNLOCKED, "the player does not own that skin");
        }

        owned.SelectedSkinId = skin.Id;
    }
}

/// <summary>Sells a skin at its own price, to a player who has its hero. One without a price is a prize, and is not for sale.</summary>
sealed class UnlockSkin() : PlayerCommand(Wire.UnlockSkin.Path)
{
    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.UnlockSkin.Skin);
        if (call.Content.Model.skins.Find(id) is not { Cost: > 0, Resource: { } currency, CharacterId: { } heroId } skin)
            throw new Refusal(GameErrorCodes.StaticIdNotFound, "there is no such skin for sale");

        if (player.Data.HasSkin(id)) throw new Refusal(SkinCallErrorCodes.SKIN_ALREADY_OWNED, "the player has that skin");

        player.OwnedHero(heroId);
        player.Account.Pay(currency, skin.Cost);
        call.Grant(player, Prize.Skin(id));
    }
}
