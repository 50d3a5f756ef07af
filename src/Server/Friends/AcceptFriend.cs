namespace Gorvash.Server;

sealed class AcceptFriend() : PlayerCommand(Wire.AcceptFriend.Path)
{
    public override void Run(Call call, Player player)
    {
        var friendships = new Friendships(call);
        var sender = new Invitations(call).Answer(player, call.Parameters.Text(Wire.AcceptFriend.MessageId));
        friendships.CheckRoom(player, sender);
        friendships.Add(player, sender);
        call.Reply.Include(Friendships.Tables);
    }
}
