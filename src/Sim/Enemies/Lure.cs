namespace Gorvash.Sim;

/// <summary>A hero as enemies see it.</summary>
readonly record struct Lure(EntityRef Hero, FPVector2 Position, FP DistanceMultiplier)
{
    /// <summary>A hero whose weighted distance is this or more goes unnoticed.</summary>
    static readonly FP Unnoticed = FP.FromRaw(int.MaxValue);

    /// <summary>The living heroes. They are good until one moves or falls.</summary>
    public static ReadOnlySpan<Lure> All(Frame frame)
    {
        var lures = frame.Scratch<Lure>(frame.Count<Character>());
        var count = 0;
        foreach (var hero in frame.With<Character, Health, Transform2D>())
        {
            if (frame.Get<Health>(hero).IsDead) continue;

            var multiplier = StatsHelper.GetCurrentValueWithModifiers(frame, hero, EStatType.EnemyDistanceMultiplier);
            lures[count++] = new Lure(hero, frame.Get<Transform2D>(hero).Position, multiplier);
        }
        return lures[..count];
    }

    /// <summary>The one that attracts an enemy at this place most. Of those who attract it alike, the later one.</summary>
    public static Lure Strongest(ReadOnlySpan<Lure> lures, FPVector2 position)
    {
        var strongest = default(Lure);
        var least = Unnoticed - FP.Epsilon;
        foreach (var lure in lures)
        {
            var distance = FPVector2.DistanceSquared(position, lure.Position) * lure.DistanceMultiplier;
            if (distance > least) continue;

            strongest = lure;
            least = distance;
        }
        return strongest;
    }
}
