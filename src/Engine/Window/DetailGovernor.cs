namespace Gorvash.Engine;

/// <summary>Lowers the detail when pictures take too long, and now and then tries the step above again.</summary>
sealed class DetailGovernor
{
    /// <summary>Milliseconds that a picture may take at each detail. The last one is blurred, so only very slow machines get it.</summary>
    static readonly float[] Limits = [19, 22, 45, float.MaxValue];

    /// <summary>Milliseconds from one picture to the next on a 60 Hz screen, for which the limits are made.</summary>
    const float UsualPace = 1000f / 60;

    const int Window = 30;
    const float LongestWindow = 500;

    /// <summary>Milliseconds without slow pictures before the step above is tried. Each failed try quadruples the wait.</summary>
    const float FirstPatience = 20_000;

    /// <summary>
    /// A machine that has kept its detail for this long, in milliseconds, can draw it. If its pictures take too long after that, it is only
    /// busy. This is as long as a match, since menus are easier to draw.
    /// </summary>
    const float Proof = 180_000;

    readonly float[] _recent = new float[Window];
    int _step, _count;
    float _spent, _calm, _kept, _patience = FirstPatience;
    bool _isTrying;

    public Detail Detail => (Detail)_step;

    /// <summary>
    /// Returns how many pictures per second the screen shows, or 0 if that is unknown. Time that a picture only waits for a slow screen is
    /// no reason to draw less detail.
    /// </summary>
    public Func<int> ScreenRate { get; init; } = () => 0;

    /// <summary>
    /// Takes the milliseconds since the last picture, and how many of them passed before its drawing began.
    /// Only the median counts, so a hitch while something loads doesn't.
    /// </summary>
    public void Note(float pictureMs, float workMs = 0)
    {
        var countedMs = pictureMs;
        if (workMs > UsualPace)
        {
            // The work before the drawing already makes this picture late, and less detail doesn't help against that. So only the drawing
            // counts, and not even that if it is a small part, as while the first screens are built.
            countedMs -= workMs;
            if (countedMs < workMs / 2) return;
        }

        _recent[_count++] = countedMs;
        _spent += pictureMs;
        if (_count < Window && (_spent < LongestWindow || _count < 5)) return;

        var times = _recent.AsSpan(0, _count);
        times.Sort();
        float median = times[_count / 2] - WaitForScreen();
        _calm = _step > 0 && median < Limits[_step - 1] * 0.93f ? _calm + _spent : 0;
        _kept += _spent;
        (_count, _spent) = (0, 0);

        if (median > Limits[_step])
        {
            if (_kept > Proof) _patience = FirstPatience;
            else if (_isTrying) _patience *= 4;
            _step += median > Limits[_step] * 5 && _step + 2 < Limits.Length ? 2 : 1;
            (_kept, _isTrying) = (0, false);
        }
        else if (_calm > _patience)
        {
            _step--;
            (_calm, _kept, _isTrying) = (0, 0, true);
        }
    }

    float WaitForScreen() => ScreenRate() is > 0 and var rate ? Math.Max(0, 1000f / rate - UsualPace) : 0;
}
