namespace Gorvash.Server;

static class Exchange
{
    /// <summary>Takes what the player has of the currency, and gems for the rest. The client has asked the player about that.</summary>
    public static void PayOrExchange(this Call call, Player player, string resource, int amount, int codeWhenShort)
    {
        var held = Math.Min(amount, player.Account.Resources.GetValueOrDefault(resource));
        player.Account.Pay(resource, held, codeWhenShort);
        if (held < amount) call.PayInGems(player, resource, amount - held, codeWhenShort);
    }

    public static void PayInGems(this Call call, Player player, string resource, int amount, int codeWhenShort)
    {
        // The rules answer 0 for "no price", which must not be taken for "free".
        var gems = call.Content.Prices.CalculateConversionToPremium(resource, amount);
        if (gems <= 0 || call.Content.Model.GetPremiumResourceId() is not { } premium)
            throw new Refusal(codeWhenShort, $"{amount} {resource} are missing, and have no price in gems");

        player.Account.Pay(premium, gems, codeWhenShort);
    }
}
