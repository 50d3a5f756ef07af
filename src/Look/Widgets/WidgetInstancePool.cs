using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Hands out widgets, initialised, as children of its node. They are ticked while they are out, and taken back when the pool ends.</summary>
public class WidgetInstancePool<TWidget>(Func<Node> template, int initialSize = 3) : BaseWidget where TWidget : BaseWidget
{
    readonly List<TWidget> _live = [];
    InternalPool<TWidget> _pool = null!;

    /// <summary>In the order in which they were spawned.</summary>
    public IReadOnlyList<TWidget> Live => _live;

    public TWidget Spawn()
    {
        var widget = _pool.Spawn();
        _live.Add(widget);
        Adopt(widget.Node);
        return widget;
    }

    /// <summary>Disposes the widget, so that it is ready for its next user. Ignores one that is not out.</summary>
    public void Despawn(TWidget widget)
    {
        if (!_live.Remove(widget)) return;
        Dismiss(widget.Node);
        _pool.Despawn(widget);
    }

    protected void DespawnAll()
    {
        while (_live.Count > 0) Despawn(_live[0]);
    }

    protected override void InitializeInternal() => _pool ??= new InternalPool<TWidget>(template, Node, initialSize);

    protected override void DisposeInternal() => DespawnAll();
}
