namespace Gorvash.Server;

sealed class InBoxTable() : SharedTable(Wire.Tables.InBox)
{
    public override object Of(Call call, Player player) => new Invitations(call).InBoxOf(player);
}
