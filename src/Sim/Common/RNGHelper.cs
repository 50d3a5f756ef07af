namespace Gorvash.Sim;

public static class RNGHelper
{
    const int MaxTries = 10;

    /// Two different numbers. Both lie in the range as long as it holds at least two.
    public static void FindTwoRandoms(Frame frame, int minInclusive, int maxExclusive, out int random1, out int random2)
    {
        random1 = frame.RNG.Next(minInclusive, maxExclusive);
        for (var tries = 0; tries < MaxTries; tries++)
        {
            random2 = frame.RNG.Next(minInclusive, maxExclusive);
            if (random2 != random1) return;
        }

        random2 = random1 + 1 == maxExclusive ? minInclusive : random1 + 1;
        if (frame.IsVerified)
            Log.Warn($"Failed generating a second different random value. First random {random1}, forcing second random to {random2}.");
    }
}
