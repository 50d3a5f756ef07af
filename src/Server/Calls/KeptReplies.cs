namespace Gorvash.Server;

/// <summary>Keeps a player's latest replies by call id. If a reply is lost and the client repeats the call, it gets the kept one.</summary>
readonly struct KeptReplies(Command command, Call call, Player player)
{
    /// <summary>How many replies are kept. A retry waits at the back of the client's queue, so other calls may overtake it.</summary>
    public const int Limit = 256;

    readonly string _request = $"{command.Path} {call.Parameters.Digest()}";

    /// <summary>Returns the kept reply if this call was answered before, or null. Refuses an id that another request has used.</summary>
    public string? Find()
    {
        var found = call.Database.Query(row => (Asked: row.GetString(0), Outline: row.GetString(1)),
            $"SELECT request, reply FROM replies WHERE player = {player.Id} AND call_id = {call.Id}");
        if (found is not [var kept]) return null;
        return kept.Asked == _request ? kept.Outline : throw Refusal.BadParameter(Protocol.CallIdHeader, "new for each call");
    }

    public void Add(string outline)
    {
        var number = call.Database.Number($"SELECT coalesce(max(number), 0) + 1 FROM replies WHERE player = {player.Id}");
        call.Database.Execute($"DELETE FROM replies WHERE player = {player.Id} AND number <= {number - Limit}");
        call.Database.Execute($"INSERT INTO replies VALUES ({player.Id}, {number}, {call.Id}, {_request}, {outline})");
    }
}
