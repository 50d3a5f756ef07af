namespace Gorvash.Engine;

/// Lowers the detail when pictures take too long, and now and then tries the step above again.
sealed class DetailGovernor
{
    /// The milliseconds a picture may take at each detail. Only a very slow machine is worth the blur of the last.
    static readonly float[] Limits = [19, 22, 45, float.MaxValue];

    const int Window = 30;
    const float LongestWindow = 500;

    readonly float[] recent = new float[Window];
    int step, count;
    float spent, calm, patience = 20_000;

    public Detail Detail => (Detail)step;

    /// Takes the time from one picture to the next. Judging by the median, it is not moved by a hitch while something loads.
    public void Note(float pictureMs)
    {
        recent[count++] = pictureMs;
        spent += pictureMs;
        if (count < Window && (spent < LongestWindow || count < 5)) return;

        var times = recent.AsSpan(0, count);
        times.Sort();
        float median = times[count / 2];
        calm = step > 0 && median < Limits[step - 1] * 0.93f ? calm + spent : 0;
        (count, spent) = (0, 0);

        if (median > Limits[step]) step += median > Limits[step] * 5 && step + 2 < Limits.Length ? 2 : 1;
        else if (calm > patience) (step, calm, patience) = (step - 1, 0, patience * 4);
    }
}
