namespace Gorvash.Server;

/// <summary>Buys a pack of one currency with another.</summary>
sealed class BuyInGame() : PlayerCommand(Wire.BuyInGame.Path)
{
    public override void Run(Call call, Player player)
    {
        var pack = call.Content.Model.inGames.Find(call.Parameters.Text(Wire.BuyInGame.Pack));
        if (pack is not { resource: { } paid, result_resource: { } given })
            throw new Refusal(ErrorCodes.InGameNotFound, "there is no such pack");

        player.Account.Pay(paid, pack.amount, codeWhenShort: ErrorCodes.InGameInsufficientResources);
        call.Reply[Wire.Prizes] = call.Grant(player, Prize.Resource(given, pack.amount_result));
    }
}

/// <summary>Gives the player a gem pack, for free. The same pack can be taken again after some days.</summary>
sealed class TakeGemPack() : PlayerCommand(Wire.TakeGemPack.Path)
{
    /// <summary>When a pack that is taken on this day can be had again.</summary>
    public static int ReturnOf(InAppStaticModel pack, int today) => (today + Math.Max(1, pack.every_days)) * Call.SecondsADay;

    public override void Run(Call call, Player player)
    {
        if (call.Content.Model.inApps.Find(call.Parameters.Text(Wire.TakeGemPack.Pack)) is not { resource1: { } given } pack)
            throw new Refusal(OffersErrorCodes.ID_NOT_FOUND, "there is no such pack");

        if (call.Now < player.Data.GemPacks.GetValueOrDefault(pack.id))
            throw new Refusal(OffersErrorCodes.ALREADY_PURCHASED, "that pack has not come back yet");

        player.Data.GemPacks[pack.id] = ReturnOf(pack, call.Today);
        call.Reply[Wire.Prizes] = call.Grant(player, Prize.Resource(given, pack.amount1));
    }
}

/// <summary>Buys any amount of a currency with the premium one, at the price that the client has worked out by the same rules.</summary>
sealed class ConvertResource() : PlayerCommand(Wire.ConvertResource.Path)
{
    public override void Run(Call call, Player player)
    {
        var resource = call.Parameters.Text(Wire.ConvertResource.Resource);
        var amount = call.Parameters.Integer(Wire.ConvertResource.Amount, least: 0);
        var premium = call.Content.Model.GetPremiumResourceId()
            ?? throw new Refusal(ErrorCodes.UserResourcePremiumNotFound, "the game data has no premium currency");

        // The rules answer 0 for "no price", which must not be taken for "free".
        var price = call.Content.Prices.CalculateConversionToPremium(resource, amount);
        if (!player.Account.Resources.ContainsKey(resource) || resource == premium || (amount > 0 && price <= 0))
            throw new Refusal(ErrorCodes.UserUnknownResource, "that resource has no price");

        player.Account.Pay(premium, price);
        player.Account.Receive(resource, amount);
    }
}

/// <summary>Fills a currency's store, or a percentage of it. The player pays with the premium currency for what is missing.</summary>
sealed class FillWarehouse() : PlayerCommand(Wire.FillWarehouse.Path)
{
    const float Full = 100;

    public override void Run(Call call, Player player)
    {
        var resource = call.Content.Model.resources.Find(call.Parameters.Text(Wire.FillWarehouse.Resource));
        if (resource is null or { Premium: true } || !player.Account.Resources.TryGetValue(resource.Id, out var held))
            throw new Refusal(ErrorCodes.UserUnknownResource, "that resource has no store to fill");

        var percentage = call.Parameters.Has(Wire.FillWarehouse.Percentage) ? call.Parameters.Number(Wire.FillWarehouse.Percentage) : Full;
        if (percentage is not (> 0 and <= Full)) throw Refusal.BadParameter(Wire.FillWarehouse.Percentage, "above 0, and up to 100");

        var missing = (int)(resource.MinWarehouseCapacity * (double)percentage / Full) - held;
        if (missing <= 0) throw new Refusal(ErrorCodes.UserFillAlreadyMax, "the store is as full as that already");

        call.PayInGems(player, resource.Id, missing, ErrorCodes.UserFillWarehouseInsufficientPremium);
        player.Account.Receive(resource.Id, missing);
    }
}
