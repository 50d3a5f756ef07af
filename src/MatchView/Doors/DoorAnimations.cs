using Gorvash.Engine;

namespace Gorvash.MatchView;

/// Sinks the pieces of a door from its middle outwards, each after a small hop; closing plays that backwards.
sealed class DoorAnimations(Node[] pieces) : Component
{
    /// The share of the time by which the outermost pieces start later.
    const float Seconds = 0.9f, Ripple = 0.45f;

    float _progress;

    public bool IsOpened { get; private set; }

    public void TriggerOpen() => IsOpened = true;

    public void TriggerClose() => IsOpened = false;

    protected override void OnLateUpdate()
    {
        if (_progress == (IsOpened ? 1 : 0)) return;

        _progress = Math.Clamp(_progress + (IsOpened ? Clock.Delta : -Clock.Delta) / Seconds, 0, 1);
        for (int i = 0; i < pieces.Length; i++)
        {
            float fromMiddle = MathF.Abs(2 * (i + 0.5f) / pieces.Length - 1);
            float share = Math.Clamp((_progress - fromMiddle * Ripple) / (1 - Ripple), 0, 1);

            // The floor hides nothing, so a piece shrinks to it instead of passing through.
            pieces[i].LocalScale = pieces[i].LocalScale with { Y = MathF.Max(0.01f, (1 - share) * (1 + 2 * share)) };
            pieces[i].Active = share < 1;
        }
    }
}
