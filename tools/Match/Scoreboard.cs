namespace Gorvash.Match;

/// <summary>Remembers what the ranking needs to know about each slot, since a defeated hero is removed from the frame.</summary>
public sealed class Scoreboard
{
    sealed class Slot
    {
        public readonly List<QStringUtf8_27> Relics = new(16);
        public EntityRef Hero;
        public int Points, PlaceAfterAMinute;
    }

    readonly Slot[] _slots;

    public Scoreboard(Session session)
    {
        _slots = [.. Enumerable.Range(0, session.Context.PlayerCount).Select(_ => new Slot())];
        session.Events.Subscribe<EventGameOver>(over => _slots[over.playerInfo.PlayerIndex].Points = over.playerInfo.Points);
        session.TickVerified += Note;
        session.Events.Subscribe<EventChangePhase>(change =>
        {
            if (change.NewPhase == 1) NotePlaces(session.Verified);
        });
    }

    /// <summary>Returns the standings of all heroes, best first.</summary>
    public Standing[] Ranking(Frame frame, IEnumerable<string> heroIds) =>
        [.. heroIds.Select((heroId, slot) => StandingOf(frame, slot, heroId)).OrderBy(line => line.Place)];

    Standing StandingOf(Frame frame, int slot, string heroId)
    {
        var kept = _slots[slot];
        var place = frame.TryGetSingleton<PlayerPositions>(out var positions) ? positions.Value.GetPlayerPosition(frame, kept.Hero) : 0;
        return new Standing(slot, heroId, kept.Points, place, IsDefeated: !frame.Exists(kept.Hero))
        {
            IsBot = BotData.Of(frame, slot) is not null,
            PlaceAfterAMinute = kept.PlaceAfterAMinute,
            Relics = kept.Relics.ConvertAll(id => id.ToString()),
        };
    }

    void Note(Frame frame)
    {
        foreach (var hero in frame.With<PlayerLink>())
        {
            var slot = _slots[frame.Get<PlayerLink>(hero).PlayerRef];
            slot.Hero = hero;

            var relics = frame.Get<Inventory>(hero).GetRelics(frame);
            while (slot.Relics.Count < relics.Count) slot.Relics.Add(frame.Get<Relic>(relics[slot.Relics.Count]).RelicDataId);
        }
    }

    void NotePlaces(Frame frame)
    {
        if (!frame.TryGetSingleton<PlayerPositions>(out var positions)) return;

        foreach (var slot in _slots) slot.PlaceAfterAMinute = positions.Value.GetPlayerPosition(frame, slot.Hero);
    }
}
