namespace Gorvash.Sim;

/// <summary>A hero that enemies may go for. They choose the nearest one, by a distance that each hero's stats can change.</summary>
readonly record struct Lure(EntityRef Hero, FPVector2 Position, FP DistanceMultiplier)
{
    /// <summary>Enemies ignore a hero whose squared distance, times `DistanceMultiplier`, is this or more.</summary>
    static readonly FP Unnoticed = FP.FromRaw(int.MaxValue);

    /// <summary>Returns the living heroes. The result is valid until one of them moves or is defeated.</summary>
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

    /// <summary>
    /// Returns the hero that attracts an enemy at `position` most; of equal ones the last, and `default` if there is none.
    /// </summary>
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
