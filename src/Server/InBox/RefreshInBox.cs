namespace Gorvash.Server;

sealed class RefreshInBox() : PlayerCommand("InBox/Refresh")
{
    public override bool OnlyReads => true;

    public override object Run(Call call, Player player) => new { dynamicData = new { inbox = new Invitations(call).InBoxOf(player) } };
}
