namespace Gorvash.Match;

/// <summary>
/// Averages of one minute of a match, which begins with a shop. `Heroes` is how many heroes are alive at its start, and `Relics` how many
/// relics each has. `Meeting` is the share of the time in which a hero had a rival in range. `Health` is the share of health that the
/// surviving heroes have left at the end. `Harm` is the damage that each hero took, where 1 is a hero's full health, and `FromRivals` the
/// share of it that other heroes caused.
/// </summary>
public sealed record Minute(
    int Number, int Matches, double Heroes, double Relics, double Meeting, double Health, double Harm, double FromRivals)
{
    public static Minute Mean(IGrouping<int, Minute> all) => new(
        all.Key, all.Count(), all.Average(one => one.Heroes), all.Average(one => one.Relics),
        all.Average(one => one.Meeting), all.Average(one => one.Health),
        all.Average(one => one.Harm), all.Average(one => one.FromRivals));

    public override string ToString() =>
        $"Minute {Number}: {Matches} matches, {Heroes:0.00} heroes with {Relics:0.0} relics, "
        + $"a rival in range {Meeting:P0} of the time, {Health:P0} health left after losing {Harm:P0}, "
        + $"{FromRivals:P0} of it to rivals";
}

/// <summary>Notes how a match develops, minute by minute.</summary>
public sealed class ArcWatch
{
    const int TicksBetweenLooks = 30;

    struct Tally
    {
        public int Heroes, Relics, Looks, Meetings;
        public double Health, Harm, HarmFromRivals;
    }

    readonly Tally[] _tallies = new Tally[3];

    int _minute;

    public ArcWatch(Session session)
    {
        session.TickVerified += Look;
        session.Events.Subscribe<EventEntityDamaged>(wound => Note(session.Verified, wound));
    }

    public Minute[] Minutes =>
    [
        .. _tallies.TakeWhile(tally => tally.Looks > 0).Select((tally, index) => new Minute(
            index + 1, 1, tally.Heroes, (double)tally.Relics / tally.Heroes, (double)tally.Meetings / tally.Looks, tally.Health,
            tally.Harm / tally.Heroes, tally.HarmFromRivals / Math.Max(tally.Harm, 0.001))),
    ];

    void Look(Frame frame)
    {
        if (GameHelper.ShouldBePaused(frame)) return;

        _minute = frame.Global.CurrentPhase;
        if (frame.Number % TicksBetweenLooks != 0) return;

        ref var tally = ref _tallies[_minute];
        var (isFirst, heroes) = (tally.Looks == 0, frame.Count<Character>());
        if (isFirst) tally.Heroes = heroes;
        tally.Health = 0;
        foreach (var hero in frame.With<Character>())
        {
            if (isFirst) tally.Relics += frame.Get<Inventory>(hero).GetRelics(frame).Count;
            if (Lookout.Nearest<Character>(frame, hero, Lookout.RangeOf(frame, hero)).IsValid) tally.Meetings++;
            tally.Health += (double)Health.GetShareLeft(frame, hero).Raw / FP.RawOne / heroes;
            tally.Looks++;
        }
    }

    void Note(Frame frame, EventEntityDamaged wound)
    {
        if (!frame.Has<Character>(wound.target)) return;

        var health = StatusStatsHelper.GetMaxValue(frame, wound.target, EStatusStatType.Health);
        var harm = (double)wound.damage.Raw / Math.Max(health.Raw, 1);
        _tallies[_minute].Harm += harm;
        if (frame.Has<Character>(wound.sourceOfDamage)) _tallies[_minute].HarmFromRivals += harm;
    }
}
