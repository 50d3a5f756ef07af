namespace Gorvash.Server;

/// <summary>Trades the session for the relay's port and a ticket to it.</summary>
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
