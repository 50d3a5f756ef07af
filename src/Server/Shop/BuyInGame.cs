/*
 * Finds the pack that the client names, takes its price and replies with what was granted.
 */
namespace Gorvash.Server;

/// Buys a pack of one currency with another.
sealed class BuyInGame() : PlayerCommand(Wire.BuyInGame.Path)
{
    public override void Run(Call call, Player player)
    {
        var pack = call.Content.Model.inGames.Find(call.Parameters.Text(Wire.BuyInGame.Pack));
        // A pack that lacks either currency is refused like an unknown one, before anything is
        // paid.
        if (pack is not { resource: { } paid, result_resource: { } given })
            throw new Refusal(ErrorCodes.InGameNotFound, "there is no such pack");

        player.Account.Pay(paid, pack.amount, codeWhenShort: ErrorCodes.InGameInsufficientResources);
        call.Reply[Wire.Prizes] = call.Grant(player, Prize.Resource(given, pack.amount_result));
    }
}
