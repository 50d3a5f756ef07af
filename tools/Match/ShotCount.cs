namespace Gorvash.Match;

/// <summary>Counts the shots that a player would have seen twice: first as one entity by a wrong prediction, and then as another.</summary>
public sealed class ShotCount
{
    readonly record struct Announcement(EventKey Key, EntityRef Source);

    readonly List<Announcement> _recent = new(4096);
    int _shots, _twice;

    public ShotCount(EventHub events)
    {
        events.Subscribe<EventAttackCreated>(created =>
        {
            // A foe is an attack too. When it appears, it is announced with itself as the source, and isn't a shot.
            if (created.attack != created.source) Note(new Announcement(events.Current, created.source));
        });
        events.Settled += (key, confirmed) =>
        {
            if (!confirmed) TakeBack(key);
        };
    }

    /// <summary>The share of shots that were announced twice, from 0 to 1.</summary>
    public double AnnouncedTwice => (double)_twice / Math.Max(_shots, 1);

    void Note(Announcement announcement)
    {
        while (_recent.Count > 0 && _recent[0].Key.Tick < announcement.Key.Tick - EventHub.Horizon) _recent.RemoveAt(0);
        _recent.Add(announcement);
        _shots++;
    }

    /// <summary>
    /// Removes an announcement that wasn't confirmed. If the same shooter has another announcement for that tick, the shot was real and
    /// only its entity was wrong. Then the shot has been announced twice.
    /// </summary>
    void TakeBack(EventKey key)
    {
        var wrong = _recent.Count - 1;
        while (wrong >= 0 && _recent[wrong].Key != key) wrong--;
        if (wrong < 0) return;

        var source = _recent[wrong].Source;
        _recent.RemoveAt(wrong);
        _shots--;
        foreach (var other in _recent)
        {
            if (other.Key.Tick != key.Tick || other.Source != source) continue;

            _twice++;
            return;
        }
    }
}
