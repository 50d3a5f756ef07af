using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// The one place where the floats of the game data become numbers of the simulation.
public static class DataNumbers
{
    /// Cut off towards zero. Scaling by a power of two is exact, so every machine gets the same.
    public static FP ToFP(this float value) => FP.FromRaw((long)(value * 65536f));

    public static FP[] ToFPArray(this float[]? values) => [.. (values ?? []).Select(ToFP)];
}
