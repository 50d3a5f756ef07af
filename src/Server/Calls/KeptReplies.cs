namespace Gorvash.Server;

/// A player's latest replies by call id, for when one is lost on the way and the client asks again.
readonly struct KeptReplies(Database database, string player)
{
    /// A retry waits at the back of the client's queue, so this is how many calls may overtake it.
    public const int Limit = 256;

    public string? Find(string callId, string command)
    {
        var found = database.Query(row => (Command: row.GetString(0), Reply: row.GetString(1)),
            $"SELECT command, reply FROM replies WHERE player = {player} AND call_id = {callId}");
        if (found is not [var kept]) return null;

        return kept.Command == command ? kept.Reply : throw Refusal.BadParameter(Protocol.CallIdHeader, "new for each call");
    }

    public void Add(string callId, string command, string reply)
    {
        var number = database.Number($"SELECT coalesce(max(number), 0) + 1 FROM replies WHERE player = {player}");
        database.Execute($"DELETE FROM replies WHERE player = {player} AND number <= {number - Limit}");
        database.Execute($"INSERT INTO replies VALUES ({player}, {number}, {callId}, {command}, {reply})");
    }
}
