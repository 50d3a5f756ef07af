namespace Gorvash.Server;

/// Links a platform account. "forceOverride" replaces the player's own earlier link, never another player's.
sealed class UpdateLink() : PlayerCommand("User/UpdateLink")
{
    const int MostLinks = 8;

    public override object Run(Call call, Player player)
    {
        var sent = call.Parameters;
        if (sent.Text("idUser") != player.Id) throw Refusal.BadParameter("idUser", "the session's own player");

        var link = new SocialNetworkData
        {
            Id = sent.Text("id"),
            SocialNetwork = sent.Key("socialNetwork"),
            RealName = sent.OptionalText("realName"),
            Email = sent.OptionalText("email"),
            Extra = sent.OptionalText("extra"),
        };
        var earlier = player.Account.Links.GetValueOrDefault(link.SocialNetwork);
        if (earlier is null && player.Account.Links.Count >= MostLinks) throw Refusal.BadParameter("socialNetwork", "a platform in use");
        if (earlier is not null && earlier.Id != link.Id && !sent.Flag("forceOverride"))
            throw new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the player has another account of that platform");
        if (!new Links(call).TryAdd(player, link))
            throw new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the platform account is another player's");

        return new { player = player.Account };
    }
}
