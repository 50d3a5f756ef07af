namespace Gorvash.Server;

/// <summary>Returns the relay's port, and a ticket with which the player can connect to it.</summary>
sealed class IssueTicket() : PlayerCommand(Wire.RelayTicket.Path)
{
    public override bool OnlyReads => true;

    public override int? MostInAMinute => 240;

    public override void Run(Call call, Player player)
    {
        call.Reply[Wire.RelayTicket.Ticket] = call.Relay.Tickets.Issue(new TicketHolder(player.Id, player.Account.Nick));
        call.Reply[Wire.RelayTicket.Port] = call.Relay.Port;
    }
}
