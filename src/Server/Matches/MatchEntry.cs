using Newtonsoft.Json;

namespace Gorvash.Server;

/// <summary>
/// The player's latest match, stored with the player's records. Preparing a match in another room replaces it, so a player whose game was
/// killed during a match can still begin another.
/// </summary>
sealed class MatchEntry
{
    /// <summary>Nobody can leave more matches than this in the seconds that the referee needs for its verdict.</summary>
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

    /// <summary>True once the match has been paid, or the player has been charged for leaving it.</summary>
    [JsonProperty("IsReported")] public bool IsSettled { get; set; }

    /// <summary>How the match ended for the player. Null until the referee has said so, and again once the match is paid.</summary>
    public Verdict? Verdict { get; set; }

    /// <summary>The result that the player's client doesn't know yet. Null once the client has reported or left the match.</summary>
    public MissedMatchModel? Untold { get; set; }

    /// <summary>Earlier matches without a verdict when the player prepared the next one. The newest comes last.</summary>
    public MatchEntry[] Unsettled { get; set; } = [];
    public MultiplayerMatchRemoteModel Match { get; set; } = new();

    internal bool HasStarted => Match.startTime >= 0;

    public static MatchEntry Of(Player player) => player.Data.Private<MatchEntry>("match");

    /// <summary>Moves a match without a result to `Unsettled`, where it is still paid, and so makes room for the next one.</summary>
    public void PutAside()
    {
        if (IsSettled || !HasStarted) return;

        var aside = (MatchEntry)MemberwiseClone();
        aside.Unsettled = [];
        Unsettled = [.. Unsettled.TakeLast(MostUnsettled - 1), aside];
    }

    /// <summary>Returns the entries of those given players who have prepared the room's match, by player id.</summary>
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

    /// <summary>The match that the player has prepared, if it is not settled yet, and its room.</summary>
    public static (MatchEntry Entry, RoomRecord Room) Open(Call call, Player player)
    {
        var entry = Of(player);
        if (entry.IsSettled || call.Relay.Rooms.LastRoomOf(player.Id) is not { } room || room.Key != entry.Room)
            throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "the player has no open match");

        return call.Relay.Now <= room.Deadline ? (entry, room) : throw new Refusal(MatchErrorCodes.MATCH_EXPIRED, "the match has expired");
    }
}
