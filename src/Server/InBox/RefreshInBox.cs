namespace Gorvash.Server;

sealed class RefreshInBox() : PlayerCommand(Wire.RefreshInBox.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Wire.Tables.InBox);
}
