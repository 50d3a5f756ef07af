namespace Gorvash.Server;

sealed class InBoxTable() : SharedTable(Wire.Tables.InBox)
{
    public override object Of(Call call, Player player) => new Invitations(call).InBoxOf(player);
}

sealed class RefreshInBox() : PlayerCommand(Wire.RefreshInBox.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Wire.Tables.InBox);
}

/// A message that is already gone is no fault: it may have run out, or been answered, since the client last looked.
sealed class DeleteMessage() : PlayerCommand(Wire.DeleteMessage.Path)
{
    public override void Run(Call call, Player player)
    {
        new Invitations(call).Delete(player, call.Parameters.Text(Wire.DeleteMessage.MessageId));
        call.Reply.Include(Wire.Tables.InBox);
    }
}
