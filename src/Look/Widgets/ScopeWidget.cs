using Gorvash.Engine;

namespace Gorvash.Look;

/// One look for what is the player's own, another for what is somebody else's.
sealed class ScopeWidget : BaseWidget
{
    [Assigned] public Node Local = null!, Remote = null!;

    public void SetData(bool isLocal)
    {
        Local.Active = isLocal;
        Remote.Active = !isLocal;
    }
}
