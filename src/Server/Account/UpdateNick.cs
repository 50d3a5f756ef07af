/*
 * Checks the wanted name, lets Nicks.Tag make the stored nick from it, and replies with the
 * account.
 */
namespace Gorvash.Server;

sealed class UpdateNick() : PlayerCommand(Wire.UpdateNick.Path)
{
    public override void Run(Call call, Player player)
    {
        var name = call.Parameters.OptionalText(Wire.UpdateNick.Nick);
        if (!UserNameUtils.CheckNameValidity(name))
            throw new Refusal(ErrorCodes.UsedOrInvalidNick, "the name is too short, too long, or not just letters and digits");

        // Compares with the name part of the stored nick, so sending the current name again
        // succeeds and leaves the nick as it is.
        if (name != UserNameUtils.GetName(player.Account.Nick))
            player.Account.Nick = Nicks.Tag(name, call.Players)
                ?? throw new Refusal(ErrorCodes.UsedOrInvalidNick, "too many have that name");
        call.Reply.IncludeAccount();
    }
}
