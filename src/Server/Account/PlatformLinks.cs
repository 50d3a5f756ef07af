namespace Gorvash.Server;

/// Which platform account belongs to which player. A platform id proves nothing here, so it never opens or takes over an account.
readonly struct PlatformLinks(Call call)
{
    public bool IsLinked(string platformId) => call.Database.Number($"SELECT count(*) FROM links WHERE platform_id = {platformId}") > 0;

    /// Replaces the player's own link to that platform. False when the platform account is another player's.
    public bool TryAdd(Player player, SocialNetworkData link)
    {
        var owner = call.Database.Text($"SELECT player FROM links WHERE platform_id = {link.Id} AND network = {link.SocialNetwork}");
        if (owner is not null && owner != player.Id) return false;

        call.Database.Execute($"REPLACE INTO links VALUES ({link.SocialNetwork}, {link.Id}, {player.Id})");
        player.Account.Links[link.SocialNetwork] = link;
        return true;
    }
}
