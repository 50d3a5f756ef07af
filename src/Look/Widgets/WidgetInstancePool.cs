using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>
/// Hands out initialised widgets as children of its node. They are ticked while they are in use, and taken back when the pool is disposed.
/// </summary>
public class WidgetInstancePool<TWidget>(Func<Node> template, int initialSize = 3) : BaseWidget where TWidget : BaseWidget
{
    readonly List<TWidget> _live = [];
    InternalPool<TWidget> _pool = null!;

    /// <summary>The widgets in use, in the order in which they were spawned.</summary>
    public IReadOnlyList<TWidget> Live => _live;

    public TWidget Spawn()
    {
        var widget = _pool.Spawn();
        _live.Add(widget);
        Adopt(widget.Node);
        return widget;
    }

    /// <summary>Disposes the widget and puts it back into the pool. Ignores a widget that is not in use.</summary>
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
