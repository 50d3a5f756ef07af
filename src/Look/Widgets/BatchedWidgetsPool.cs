using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Shows one widget for each model of a list, as children of its node.</summary>
public class BatchedWidgetsPool<TWidget, TModel>(Func<Node> template, int initialSize = 3)
    : WidgetInstancePool<TWidget>(template, initialSize) where TWidget : PooledWidget<TModel>
{
    public IReadOnlyList<TWidget> Widgets => Live;

    /// <summary>Shows one widget for each model, in place of the current ones.</summary>
    public void Show(IEnumerable<TModel> models)
    {
        DespawnWidgets();
        SpawnWidgets(models);
    }

    /// <summary>Adds one widget for each model, after the current ones.</summary>
    public void SpawnWidgets(IEnumerable<TModel>? models)
    {
        if (models is null)
        {
            Log.Error("#BATCHED WIDGETS POOL# Can't spawn widgets, models list is null!");
            return;
        }

        foreach (var model in models) SpawnWidget(model);
        SpawnWidgetsInternal();
    }

    public TWidget SpawnWidget(TModel model)
    {
        var widget = Spawn();
        SetDataToSpawnedWidget(widget, model);
        return widget;
    }

    public void RefreshWidgets()
    {
        foreach (var widget in Widgets) widget.RefreshData();
    }

    public void DespawnWidgets()
    {
        DespawnAll();
        DespawnWidgetsInternal();
    }

    protected virtual void SetDataToSpawnedWidget(TWidget widget, TModel model) => widget.SetData(model);

    protected virtual void SpawnWidgetsInternal() { }

    protected virtual void DespawnWidgetsInternal() { }

    protected override void DisposeInternal() => DespawnWidgets();
}
