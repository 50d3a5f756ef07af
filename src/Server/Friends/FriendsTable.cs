namespace Gorvash.Server;

sealed class FriendsTable() : SharedTable(Wire.Tables.Friends)
{
    public override object Of(Call call, Player player) => new Friendships(call).ListOf(player);
}
