namespace Gorvash.Server;

/// Turns an invitation down.
sealed class CancelFriend() : PlayerCommand("Friends/Cancel")
{
    public override object Run(Call call, Player player)
    {
        new Invitations(call).Answer(player);
        return new Friendships(call).ReplyFor(player);
    }
}
