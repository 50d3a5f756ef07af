namespace Gorvash.Server;

/// <summary>
/// A player's part in their latest match, kept with their records. Preparing a match in another room replaces it,
/// so that a client that was killed is never refused for good.
/// </summary>
sealed class MatchEntry
{
    /// <summary>Nobody can walk out of more matches than this in the seconds that the referee needs for its verdict.</summary>
    const int MostUnsettled = 4;

    /// <summary>The key of the relay's room.</summary>
    public string Room { get; set; } = "";
    public string Hero { get; set; } = "";

    /// <summary>The hero's trophies before the match.</summary>
    public int Elo { get; set; }

    /// <summary>The trophies of the rivals' heroes, as of the start.</summary>
    public int[] RivalElos { get; set; } = [];
    public string[] Rivals { get; set; } = [];

    public bool IsFriendly { get; set; }

    /// <summary>The match has been paid for, or left.</summary>
    public bool IsReported { get; set; }

    /// <summary>How the match ended, from the referee's verdict until that is paid.</summary>
    public Verdict? Verdict { get; set; }

    /// <summary>What the player's game has yet to hear of the end. None once it has reported the match or left it.</summary>
    public MissedMatchModel? Untold { get; set; }

    /// <summary>Matches before this one of which the referee had yet to speak when it was prepared. Newest last.</summary>
    public MatchEntry[] Unsettled { get; set; } = [];
    public MultiplayerMatchRemoteModel Match { get; set; } = new();

    internal bool HasStarted => Match.startTime >= 0;

    public static MatchEntry Of(Player player) => player.Data.Private<MatchEntry>("match");

    /// <summary>Makes way for the next match. What comes of this one is settled all the same.</summary>
    public void PutAside()
    {
        if (IsReported || !HasStarted) return;

        var aside = (MatchEntry)MemberwiseClone();
        aside.Unsettled = [];
        Unsettled = [.. Unsettled.TakeLast(MostUnsettled - 1), aside];
    }

    /// <summary>The entries of those of these players who have prepared the room's match.</summary>
    public static Dictionary<string, MatchEntry> In(RoomRecord room, IEnumerable<string> players, Call call) => players
        .Select(id => (Id: id, Entry: Of(call.Players.Get(id))))
        .Where(prepared => prepared.Entry.Room == room.Key)
        .ToDictionary();

    /// <summary>Everybody in the room has prepared the match, and named all the others.</summary>
    public static bool AreAllReady(RoomRecord room, Call call)
    {
        var members = room.Members;
        var entries = In(room, members, call);
        return entries.Count == members.Count && entries.All(one => members.All(id => id == one.Key || one.Value.Rivals.Contains(id)));
    }

    /// <summary>The match that the player has prepared and not yet reported, and its room.</summary>
    public static (MatchEntry Entry, RoomRecord Room) Open(Call call, Player player)
    {
        var entry = Of(player);
        if (entry.IsReported || call.Relay.Rooms.LastRoomOf(player.Id) is not { } room || room.Key != entry.Room)
            throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "the player has no open match");

        return call.Relay.Now <= room.Deadline ? (entry, room) : throw new Refusal(MatchErrorCodes.MATCH_EXPIRED, "the match has expired");
    }
}
