namespace Gorvash.Server;

/// Turns an invitation down.
sealed class CancelFriend() : PlayerCommand(Wire.CancelFriend.Path)
{
    public override void Run(Call call, Player player)
    {
        new Invitations(call).Answer(player, call.Parameters.Text(Wire.CancelFriend.MessageId));
        call.Reply.Include(Friendships.Tables);
    }
}
