namespace Gorvash.Server;

sealed class RefreshFriends() : PlayerCommand("Friends/Refresh")
{
    public override bool OnlyReads => true;

    public override object Run(Call call, Player player) => new Friendships(call).ReplyFor(player);
}
