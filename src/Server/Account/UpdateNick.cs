namespace Gorvash.Server;

sealed class UpdateNick() : PlayerCommand("User/UpdateNick")
{
    public override object Run(Call call, Player player)
    {
        var name = call.Parameters.OptionalText("nick");
        if (!UserNameUtils.CheckNameValidity(name))
            throw new Refusal(ErrorCodes.UsedOrInvalidNick, "the name is too short, too long, or not just letters and digits");

        if (name != UserNameUtils.GetName(player.Account.Nick))
            player.Account.Nick = Nicks.Tag(name, call.Players)
                ?? throw new Refusal(ErrorCodes.UsedOrInvalidNick, "too many have that name");
        return new { player = player.Account };
    }
}
