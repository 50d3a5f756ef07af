namespace Gorvash.Server;

/// <summary>The players' sessions. Only the newest one of each works. Holders of the last few are told of the newer sign-in.</summary>
readonly struct Sessions(Call call)
{
    const int Remembered = 16;

    /// <summary>
    /// Opens a session. Also returns when the player's previous session was opened, or null if there was none. The session is derived from
    /// the installation's secret and the call id. So a retry of a sign-in gets the same session as the first try, though only a digest is
    /// stored, and a retry that arrives late can't lock out the client that sent it.
    /// </summary>
    public (string Session, int? PreviousSignIn) Open(Player player, string installation)
    {
        var database = call.Database;
        var session = Secrets.Derive(installation, call.Id ?? call.Chance.NextHex(32));
        var id = Secrets.Digest(session);

        database.Execute($"INSERT INTO sessions (id, player, opened) VALUES ({id}, {player.Id}, {call.Now}) ON CONFLICT (id) DO NOTHING");
        database.Execute($"""
            DELETE FROM sessions WHERE number IN
                (SELECT number FROM sessions WHERE player = {player.Id} ORDER BY number DESC LIMIT -1 OFFSET {Remembered})
            """);
        var previous = database.Query(row => (int?)row.GetInt32(0), $"""
            SELECT opened FROM sessions WHERE player = {player.Id} AND number < (SELECT number FROM sessions WHERE id = {id})
            ORDER BY number DESC LIMIT 1
            """);
        return (session, previous.SingleOrDefault());
    }

    public string PlayerOf(string session)
    {
        var found = call.Database.Query(row => (Player: row.GetString(0), IsNewest: row.GetBoolean(1)), $"""
            SELECT player, number = (SELECT max(number) FROM sessions WHERE player = own.player)
            FROM sessions AS own WHERE id = {Secrets.Digest(session)}
            """);
        return found switch
        {
            [{ IsNewest: true } own] => own.Player,
            [_] => throw new Refusal(ErrorCodes.ResultSessionAnotherDevice, "the player has signed in again since"),
            _ => throw new Refusal(ErrorCodes.ResultSessionNotFound, "the session is unknown"),
        };
    }
}
