/*
 * Keeps the links between platform accounts and players in two places, the links table and the
 * player's own record. UpdateLink first checks a request against the record, then TryAdd asks the
 * table whether another player holds the account. CheckLink also starts with the record and turns
 * to the table only for an id that it lacks. Both commands report failure by throwing a refusal.
 */
namespace Gorvash.Server;

/// <summary>Links platform accounts to players. A platform id proves nothing, so it never opens or takes over an account.</summary>
readonly struct PlatformLinks(Call call)
{
    /// <summary>
    /// The network is not compared, so an id counts whichever platform it was linked under and
    /// whoever owns it.
    /// </summary>
    public bool IsLinked(string platformId) => call.Database.Number($"SELECT count(*) FROM links WHERE platform_id = {platformId}") > 0;

    /// <summary>Replaces the player's own link to that platform. False when the platform account is another player's.</summary>
    public bool TryAdd(Player player, SocialNetworkData link)
    {
        // Looks for id and network together, so the same id on two networks can belong to two
        // players. Null means that nobody has the account yet.
        var owner = call.Database.Text($"SELECT player FROM links WHERE platform_id = {link.Id} AND network = {link.SocialNetwork}");
        if (owner is not null && owner != player.Id) return false;

        call.Database.Execute($"REPLACE INTO links VALUES ({link.SocialNetwork}, {link.Id}, {player.Id})");
        // The record must follow the table, since CheckLink and the limit in UpdateLink read the
        // record.
        player.Account.Links[link.SocialNetwork] = link;
        return true;
    }
}

sealed class CheckLink() : PlayerCommand(Wire.CheckLink.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.CheckLink.Id);
        call.Reply.IncludeAccount();
        if (player.Account.Links.Values.Any(link => link.Id == id)) return;

        throw new PlatformLinks(call).IsLinked(id)
            ? new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the platform account is another player's")
            : new Refusal(ErrorCodes.SocialNetworkLinkDoesNotExist, "the platform account is not linked yet");
    }
}

/// <summary>Links a platform account. "forceOverride" replaces the player's own earlier link, never another player's.</summary>
sealed class UpdateLink() : PlayerCommand(Wire.UpdateLink.Path)
{
    const int MostLinks = 8;

    public override void Run(Call call, Player player)
    {
        var sent = call.Parameters;
        if (sent.Text(Wire.UpdateLink.UserId) != player.Id) throw Refusal.BadParameter(Wire.UpdateLink.UserId, "the session's own player");

        var link = new SocialNetworkData
        {
            Id = sent.Text(Wire.UpdateLink.Id),
            SocialNetwork = sent.Key(Wire.UpdateLink.SocialNetwork),
            RealName = sent.OptionalText(Wire.UpdateLink.RealName),
            Email = sent.OptionalText(Wire.UpdateLink.Email),
            Extra = sent.OptionalText(Wire.UpdateLink.Extra),
        };
        var earlier = player.Account.Links.GetValueOrDefault(link.SocialNetwork);
        // With 8 links a new platform is refused, but a link to one of those 8 can still be
        // replaced, since `earlier` is then not null.
        if (earlier is null && player.Account.Links.Count >= MostLinks)
            throw Refusal.BadParameter(Wire.UpdateLink.SocialNetwork, "a platform in use");
        if (earlier is not null && earlier.Id != link.Id && !sent.Flag(Wire.UpdateLink.ForceOverride))
            throw new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the player has another account of that platform");
        // Comes last because TryAdd writes as soon as it finds no other owner, so the checks above
        // must have passed by then.
        if (!new PlatformLinks(call).TryAdd(player, link))
            throw new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the platform account is another player's");
    }
}
