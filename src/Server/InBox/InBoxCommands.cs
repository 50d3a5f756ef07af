namespace Gorvash.Server;

/// <summary>The server's letters, and the offers of friendship.</summary>
sealed class InBoxTable() : SharedTable(Wire.Tables.InBox)
{
    public override object Of(Call call, Player player)
    {
        var inbox = new InBoxModel { LastRefresh = call.Now };
        foreach (var message in new Letters(call).MessagesTo(player).Concat(new Invitations(call).MessagesTo(player)))
            inbox.Messages[message.Id] = message;

        inbox.MessageCount = inbox.Messages.Count;
        return inbox;
    }
}

sealed class RefreshInBox() : PlayerCommand(Wire.RefreshInBox.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Wire.Tables.InBox);
}

/// <summary>Gives the player the prizes of a letter, once. The letter itself stays, and can be read again.</summary>
sealed class ClaimMessage() : PlayerCommand(Wire.ClaimMessage.Path)
{
    public override void Run(Call call, Player player)
    {
        call.Reply[Wire.Prizes] = new Letters(call).Claim(player, call.Parameters.Text(Wire.ClaimMessage.MessageId));
        call.Reply.Include(Wire.Tables.InBox);
    }
}

/// <summary>A message that is already gone is no fault: it may have run out, or been answered, since the client last looked.</summary>
sealed class DeleteMessage() : PlayerCommand(Wire.DeleteMessage.Path)
{
    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.DeleteMessage.MessageId);
        new Letters(call).Delete(player, id);
        new Invitations(call).Delete(player, id);
        call.Reply.Include(Wire.Tables.InBox);
    }
}
