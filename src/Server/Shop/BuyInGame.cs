namespace Gorvash.Server;

/// Buys a pack of one currency with another.
sealed class BuyInGame() : PlayerCommand("Buy/InGame")
{
    public override object Run(Call call, Player player)
    {
        if (call.Content.Model.inGames.Find(call.Parameters.Text("inGame")) is not { resource: { } paid, result_resource: { } given } pack)
            throw new Refusal(ErrorCodes.InGameNotFound, "there is no such pack");

        player.Account.Pay(paid, pack.amount, codeWhenShort: ErrorCodes.InGameInsufficientResources);
        player.Account.Receive(given, pack.amount_result);
        return new
        {
            player = player.Account,
            prizes = new[] { new GachaPrizesModel { Type = GachaType.RESOURCES, Json = given, Value = pack.amount_result } },
        };
    }
}
