/*
 * Each update advances a clock that wraps after SecondsPerDay, and publishes its share of the day
 * under one global name.
 */
using Gorvash.Engine.World;

namespace Gorvash.Workshop.Shaders;

/// Publishes the time of day to the shaders, from 0 to 1.
sealed class SetDayCycleTime : Component
{
    public const string Global = "_CyclePosition";

    float _timeElapsed;

    public bool IsAnimated { get; set; } = true;

    public float SecondsPerDay { get; init => field = value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value)); } = 10;

    public float DayProgress { get; private set; }

    public void OnDayProgressChanged(float progress) => Tree.Service<ShaderGlobals>().Numbers[Global] = progress;

    protected override void OnUpdate()
    {
        if (!IsAnimated) return;

        // The remainder carries over: with 10 seconds a day, 9.9 + .3 gives .2, so the progress is
        // .02.
        _timeElapsed = (_timeElapsed + Clock.Delta) % SecondsPerDay;
        OnDayProgressChanged(DayProgress = _timeElapsed / SecondsPerDay);
    }
}
