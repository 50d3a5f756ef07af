using System.Collections.Immutable;
using System.Runtime.CompilerServices;

namespace Gorvash.Server;

/// <summary>
/// What was said in each channel, and who may get at it. Any thread may ask.
/// A party's channels belong to its room and not to that room's name, which somebody else can take later or in another version.
/// </summary>
sealed class ChatArchive(RoomLedger rooms, TimeProvider clock)
{
    readonly ChatHistory _region = new(party: null);
    readonly ConditionalWeakTable<RoomRecord, ChatHistory> _talks = [], _quickChats = [];

    /// <summary>Begins above the numbers of earlier runs, which clients remember.</summary>
    long _lastNumber = clock.GetUtcNow().ToUnixTimeMilliseconds() * 1000;

    /// <summary>Returns the channel's history, or null if the player can't use that channel now.</summary>
    public ChatHistory? Find(string playerId, string channel)
    {
        if (channel == ChatProtocol.RegionChannel) return _region;
        if (rooms.LastRoomOf(playerId) is not { PartyName: { } name } room || !room.Members.Contains(playerId)) return null;

        var histories = channel == name ? _talks
            : channel == name + ChatProtocol.QuickChatSuffix ? _quickChats
            : null;
        return histories?.GetValue(room, static party => new ChatHistory(party));
    }

    public ChatLine Add(ChatHistory history, string sender, string text)
    {
        var line = new ChatLine(Interlocked.Increment(ref _lastNumber), sender, text);
        history.Add(line);
        return line;
    }
}

/// <summary>The last messages of one channel, oldest first.</summary>
sealed class ChatHistory(RoomRecord? party)
{
    const int Kept = 100;

    ImmutableList<ChatLine> _lines = [];

    /// <summary>The room of the party that owns the channel. Null for the region's channel.</summary>
    public RoomRecord? Party => party;

    public IReadOnlyList<ChatLine> Lines => _lines;

    public void Add(ChatLine line) =>
        ImmutableInterlocked.Update(ref _lines, lines => (lines.Count < Kept ? lines : lines.RemoveAt(0)).Add(line));
}
