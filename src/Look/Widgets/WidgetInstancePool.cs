using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Look;

/// Hands out single widgets, as children of its node. Whoever spawns one initialises it.
public class WidgetInstancePool<TWidget>(Func<Node> template, int initialSize = 3) : BaseWidget where TWidget : BaseWidget
{
    readonly List<TWidget> _live = [];
    InternalPool<TWidget> _pool = null!;

    public IReadOnlyList<TWidget> Live => _live;

    public TWidget Spawn()
    {
        _live.Add(_pool.Spawn());
        return _live[^1];
    }

    /// Disposes the widget, so that it is ready for its next user. Ignores one that is not out.
    public void Despawn(TWidget widget)
    {
        if (!_live.Remove(widget)) return;
        widget.Dispose();
        _pool.Despawn(widget);
    }

    protected override void InitializeInternal() => _pool ??= new InternalPool<TWidget>(template, Node, initialSize);
}
