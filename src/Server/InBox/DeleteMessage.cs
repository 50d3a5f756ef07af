namespace Gorvash.Server;

/// A message that is already gone is no fault: the client deletes an invitation after answering it, which has removed it.
sealed class DeleteMessage() : PlayerCommand("InBox/Delete")
{
    public override object Run(Call call, Player player)
    {
        var invitations = new Invitations(call);
        invitations.Delete(player, call.Parameters.Text("message_id"));
        return new { dynamicData = new { inbox = invitations.InBoxOf(player) } };
    }
}
