/*
 * Eases the bar toward the polled progress on each update, while a routine changes the status text
 * after three seconds.
 */
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.UI;

/// What the window shows from its first picture until the player is signed in.
public sealed class BootScreen(Func<float> progress) : Component
{
    const float SlowAfterSeconds = 3, BarSpeed = 10;

    [Inject] readonly Texts texts = null!;

    [Assigned] internal BarFilling Bar = null!;
    [Assigned] internal Label Status = null!;

    protected override void OnCreated()
    {
        Bar.Value = 0;
        StartRoutine(Narrate());
    }

    /// <summary>
    /// The exponential is the share of the gap that remains, so the speed doesn't depend on the
    /// frame rate: after 0.1 s about 37% is left.
    /// </summary>
    protected override void OnUpdate() => Bar.Value = float.Lerp(progress(), Bar.Value, MathF.Exp(-BarSpeed * Clock.RealDelta));

    IEnumerator<Wait> Narrate()
    {
        Status.Text = texts.Get("UI_SIGNING_IN");
        yield return Wait.Seconds(SlowAfterSeconds);
        Status.Text = texts.Get("UI_SIGNING_IN_SLOW");
    }
}
