using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// A look that is drawn by hand, picture by picture, where particles would be too disorderly. It starts anew whenever it is enabled.
abstract class Figure : Visual
{
    /// In seconds.
    protected float Age { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Age = 0;
    }

    protected override void OnLateUpdate() => Age += Clock.Delta;
}
