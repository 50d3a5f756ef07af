namespace Gorvash.Server;

/// <summary>Offers of friendship that wait for an answer. Their recipient sees them as messages in the inbox.</summary>
readonly struct Invitations(Call call)
{
    public const int Lifetime = 14 * 24 * 60 * 60;

    /// <summary>Beyond this the oldest give way, so that nobody can flood an inbox.</summary>
    const int MostWaiting = 100;

    public bool IsWaiting(Player sender, Player recipient) => call.Database.Number(
        $"SELECT count(*) FROM invitations WHERE recipient = {recipient.Id} AND sender = {sender.Id} AND expires > {call.Now}") > 0;

    public void Send(Player sender, Player recipient)
    {
        var id = call.Chance.NextHex(32);
        var end = call.Now + Lifetime;
        call.Database.Execute($"REPLACE INTO invitations VALUES ({id}, {recipient.Id}, {sender.Id}, {end})");
        call.Database.Execute($"""
            DELETE FROM invitations WHERE id IN
                (SELECT id FROM invitations WHERE recipient = {recipient.Id} ORDER BY rowid DESC LIMIT -1 OFFSET {MostWaiting})
            """);
    }

    /// <summary>
    /// Removes an invitation, and returns the player who sent it. The sender's nick, which clients send beside the id, is ignored, since
    /// the sender may have changed it.
    /// </summary>
    public Player Answer(Player recipient, string id)
    {
        var sender = call.Database.Text(
            $"SELECT sender FROM invitations WHERE id = {id} AND recipient = {recipient.Id} AND expires > {call.Now}")
            ?? throw new Refusal(ErrorCodes.FriendsUserNotPending, "no such invitation is waiting");

        Delete(recipient, id);
        return call.Players.Get(sender);
    }

    public void Delete(Player recipient, string id) =>
        call.Database.Execute($"DELETE FROM invitations WHERE id = {id} AND recipient = {recipient.Id}");

    public IEnumerable<Message> MessagesTo(Player player)
    {
        var players = call.Players;
        return call.Database.Query(row => (Id: row.GetString(0), Sender: row.GetString(1), Expires: row.GetInt32(2)),
            $"SELECT id, sender, expires FROM invitations WHERE recipient = {player.Id} AND expires > {call.Now} ORDER BY rowid")
            .Select(waiting => AsMessage(waiting.Id, players.Get(waiting.Sender).Account, waiting.Expires));
    }

    static Message AsMessage(string id, Account sender, int expires) => new()
    {
        Id = id,
        From = sender.Nick,
        TypeName = nameof(Message.MessageType.FRIEND_REQUEST),
        Expiration = expires,
        Title = { Translate = true, Key = "FRIEND_REQUEST_TITLE" },
        Body = { Text = { Translations = { ["nick"] = sender.Nick, ["avatar"] = sender.Avatar, ["elo"] = $"{sender.Elo}" } } },
    };
}
