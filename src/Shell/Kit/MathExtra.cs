using System.Numerics;

namespace Gorvash.Workshop;

/// Geometry, timing and ratings for games on the shell. Angles are in degrees.
static partial class MathExtra
{
    /// What is at stake in one match.
    const int eloEnJuego = 20;

    public static float GetTimeLeftPercentage(DateTime start, DateTime end, DateTime current) => Share(end - current, end - start);

    public static float GetTimeLapsedPercentage(DateTime start, DateTime end, DateTime current) => Share(current - start, end - start);

    /// What the local player gains by winning, and loses by losing. The two add up to the stake.
    public static int[] EloCalculator(int local, int opponent)
    {
        var expected = 1 / (MathF.Pow(10, (opponent - local) / 400f) + 1);
        var win = (int)MathF.Floor((1 - expected) * eloEnJuego);
        var loss = (int)MathF.Floor(expected * eloEnJuego);
        if (win + loss >= eloEnJuego) return [win, loss];

        return opponent < local ? [win + 1, loss] : [win, loss + 1];
    }

    /// The lower, the further in front.
    public static int getSortingOrder(float y) => 10000 - (int)(100 * y);

    public static int getSortingOrderBase(Vector3 position, float spriteHeight) => getSortingOrder(position.Y - spriteHeight);

    /// Left and right by turns. The middle comes twice, and it ends when the left side does.
    public static IEnumerable<int> NumbersFromCenterToEdge(int start, int end)
    {
        for (int left = (start + end) / 2, right = left; left >= start; left--)
        {
            yield return left;
            if (right <= end) yield return right++;
        }
    }

    static float Share(TimeSpan part, TimeSpan whole) => Math.Clamp(part.Ticks / (float)whole.Ticks, 0, 1);
}
