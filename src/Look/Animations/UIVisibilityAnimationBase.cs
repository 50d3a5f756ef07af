using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.Look;

/// How a menu comes and goes. The sequences play by themselves unless they are put into another.
public abstract class UIVisibilityAnimationBase : Component
{
    public abstract Sequence Show();
    public abstract Sequence Hide();
}
