namespace Gorvash.Server;

/// Buys any amount of a currency with the premium one, at the price that the client has worked out by the same rules.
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
