namespace Gorvash.Server;

sealed class CheckLink() : PlayerCommand("User/CheckLink")
{
    public override bool OnlyReads => true;

    public override object Run(Call call, Player player)
    {
        var id = call.Parameters.Text("id");
        if (player.Account.Links.Values.Any(link => link.Id == id)) return new { player = player.Account };

        throw new Links(call).IsLinked(id)
            ? new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the platform account is another player's")
            : new Refusal(ErrorCodes.SocialNetworkLinkDoesNotExist, "the platform account is not linked yet");
    }
}
