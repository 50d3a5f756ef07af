namespace Gorvash.Server;

sealed class AcceptFriend() : PlayerCommand("Friends/Accept")
{
    public override object Run(Call call, Player player)
    {
        var friendships = new Friendships(call);
        var sender = new Invitations(call).Answer(player);
        friendships.CheckRoom(player, sender);
        friendships.Add(player, sender);
        return friendships.ReplyFor(player);
    }
}
