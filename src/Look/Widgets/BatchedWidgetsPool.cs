using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Look;

/// Shows one widget for each model of a list, as children of its node. A list is rebuilt by despawning and spawning again.
public class BatchedWidgetsPool<TWidget, TModel>(Func<Node> template, int initialSize = 3) : BaseWidget where TWidget : PooledWidget<TModel>
{
    readonly List<TWidget> _widgets = [];
    InternalPool<TWidget> _pool = null!;

    /// In the order in which they were spawned.
    public IReadOnlyList<TWidget> Widgets => _widgets;

    public void SpawnWidgets(IEnumerable<TModel>? models)
    {
        if (models is null)
        {
            Log.Error("#BATCHED WIDGETS POOL# Can't spawn widgets, models list is null!");
            return;
        }

        foreach (var model in models) SpawnWidget(model);
    }

    public TWidget SpawnWidget(TModel model)
    {
        var widget = _pool.Spawn();
        widget.Initialize();
        widget.SetData(model);
        _widgets.Add(widget);
        return widget;
    }

    public void DespawnWidgets()
    {
        foreach (var widget in _widgets)
        {
            widget.Dispose();
            _pool.Despawn(widget);
        }

        _widgets.Clear();
    }

    protected override void InitializeInternal()
    {
        DespawnWidgets();
        _pool ??= new InternalPool<TWidget>(template, Node, initialSize);
    }

    protected override void TickInternal(float deltaTime)
    {
        foreach (var widget in _widgets) widget.Tick(deltaTime);
    }

    protected override void DisposeInternal() => DespawnWidgets();
}
