namespace Gorvash.Look;

/// A widget that shows one model. All drawing goes into `RefreshData`.
public abstract class PooledWidget<TModel> : BaseWidget
{
    public TModel Model { get; private set; } = default!;

    public void SetData(TModel model)
    {
        Model = model;
        RefreshData();
    }

    public virtual void RefreshData() { }
}
