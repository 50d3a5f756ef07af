using Gorvash.Client.Backend;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using R3;

namespace Gorvash.Look;

/// What the window shows from its first picture until the player is signed in.
public sealed class BootScreen(Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble) : Component
{
    const float SlowAfterSeconds = 3, BarSpeed = 10;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Node Waiting = null!;
    [Assigned] internal BarFilling Bar = null!;
    [Assigned] internal Label Status = null!;

    float _waited, _shown;

    protected override void OnUpdate()
    {
        Waiting.Active = trouble.CurrentValue is null;
        _waited = Waiting.Active ? _waited + Clock.Delta : 0;
        Status.Text = _texts.Get(_waited < SlowAfterSeconds ? "UI_SIGNING_IN" : "UI_SIGNING_IN_SLOW");
        Bar.Value = _shown = float.Lerp(progress(), _shown, MathF.Exp(-BarSpeed * Clock.RealDelta));
    }
}
