namespace Gorvash.Server;

/// A player's part in their latest match, kept with their records. Preparing a match in another room replaces it,
/// so that a client that was killed is never refused for good.
sealed class MatchEntry
{
    /// Nobody can walk out of more matches than this in the seconds that the referee needs for its verdict.
    const int MostUnsettled = 4;

    /// The key of the relay's room.
    public string Room { get; set; } = "";
    public string Hero { get; set; } = "";

    /// The hero's trophies before the match.
    public int Elo { get; set; }

    /// The trophies of the rivals' heroes, as of the start.
    public int[] RivalElos { get; set; } = [];
    public string[] Rivals { get; set; } = [];

    public bool IsFriendly { get; set; }

    /// The match has been paid for, or left.
    public bool IsReported { get; set; }

    /// How the match ended, from the referee's verdict until that is paid.
    public Verdict? Verdict { get; set; }

    /// What the player's game has yet to hear of the end. None once it has reported the match or left it.
    public MissedMatchModel? Untold { get; set; }

    /// Matches before this one of which the referee had yet to speak when it was prepared. Newest last.
    public MatchEntry[] Unsettled { get; set; } = [];
    public MultiplayerMatchRemoteModel Match { get; set; } = new();

    internal bool HasStarted => Match.startTime >= 0;

    public static MatchEntry Of(Player player) => player.Data.Private<MatchEntry>("match");

    /// Makes way for the next match. What comes of this one is settled all the same.
    public void PutAside()
    {
        if (IsReported || !HasStarted) return;

        var aside = (MatchEntry)MemberwiseClone();
        aside.Unsettled = [];
        Unsettled = [.. Unsettled.TakeLast(MostUnsettled - 1), aside];
    }

    /// The entries of those of these players who have prepared the room's match.
    public static Dictionary<string, MatchEntry> In(RoomRecord room, IEnumerable<string> players, Call call) => players
        .Select(id => (Id: id, Entry: Of(call.Players.Get(id))))
        .Where(prepared => prepared.Entry.Room == room.Key)
        .ToDictionary();

    /// Everybody in the room has prepared the match, and named all the others.
    public static bool AreAllReady(RoomRecord room, Call call)
    {
        var members = room.Members;
        var entries = In(room, members, call);
        return entries.Count == members.Count && entries.All(one => members.All(id => id == one.Key || one.Value.Rivals.Contains(id)));
    }

    /// The match that the player has prepared and not yet reported, and its room.
    public static (MatchEntry Entry, RoomRecord Room) Open(Call call, Player player)
    {
        var entry = Of(player);
        if (entry.IsReported || call.Relay.Rooms.LastRoomOf(player.Id) is not { } room || room.Key != entry.Room)
            throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "the player has no open match");

        return call.Relay.Now <= room.Deadline ? (entry, room) : throw new Refusal(MatchErrorCodes.MATCH_EXPIRED, "the match has expired");
    }
}
