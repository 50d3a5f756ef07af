namespace Gorvash.Server;

/// Ends friendships for both sides. Somebody who is no friend is passed over: they may just have ended it themselves.
sealed class DeleteFriends() : PlayerCommand(Wire.DeleteFriends.Path)
{
    public override void Run(Call call, Player player)
    {
        var friendships = new Friendships(call);
        foreach (var nick in call.Parameters.Texts(Wire.DeleteFriends.Nicks))
            if (call.Players.FindByNick(nick) is { } other) friendships.Remove(player, other);
        call.Reply.Include(Friendships.Tables);
    }
}
