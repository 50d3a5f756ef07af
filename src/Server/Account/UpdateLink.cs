/*
 * Builds a link from the request and stores it through PlatformLinks. Before that, the user id
 * must match the session, the number of platforms must stay within the limit, and a change of
 * account must be forced. These checks need only the request and the player's record; TryAdd then
 * refuses an account that the table gives to someone else.
 */
namespace Gorvash.Server;

/// Links a platform account. "forceOverride" replaces the player's own earlier link, never another player's.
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
        if (earlier is null && player.Account.Links.Count >= MostLinks)
            throw Refusal.BadParameter(Wire.UpdateLink.SocialNetwork, "a platform in use");
        // If the link has id A, sending A again needs no flag and refreshes the name, email and
        // extra data. Sending B needs the flag.
        if (earlier is not null && earlier.Id != link.Id && !sent.Flag(Wire.UpdateLink.ForceOverride))
            throw new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the player has another account of that platform");
        if (!new PlatformLinks(call).TryAdd(player, link))
            throw new Refusal(ErrorCodes.SocialNetworkLinkAlreadyExists, "the platform account is another player's");
    }
}
