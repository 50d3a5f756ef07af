namespace Gorvash.Sim;

public static class FPHelpers
{
    public static FP Lerp(FP a, FP b, FP f)
    {
        f = FPMath.Clamp01(f);
        return (1 - f) * a + f * b;
    }

    /// Between two headings the short way round; the result lies in (-π, π].
    public static FP RadiansLerp(FP a, FP b, FP f) =>
        FPMath.Atan2(Lerp(FPMath.Sin(a), FPMath.Sin(b), f), Lerp(FPMath.Cos(a), FPMath.Cos(b), f));
}
