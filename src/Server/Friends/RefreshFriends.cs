namespace Gorvash.Server;

sealed class RefreshFriends() : PlayerCommand(Wire.RefreshFriends.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Friendships.Tables);
}
