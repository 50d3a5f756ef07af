namespace Gorvash.Server;

/// A message that is already gone is no fault: it may have run out, or been answered, since the client last looked.
sealed class DeleteMessage() : PlayerCommand("InBox/Delete")
{
    public override object Run(Call call, Player player)
    {
        var invitations = new Invitations(call);
        invitations.Delete(player, call.Parameters.Text("message_id"));
        return new { dynamicData = new { inbox = invitations.InBoxOf(player) } };
    }
}
