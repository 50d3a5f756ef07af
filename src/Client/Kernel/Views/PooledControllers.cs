namespace Gorvash.Client.Kernel;

/// Draws its views from the `ObjectPool` on its own node, which stays their owner.
class PooledController<T, TView> : Controller<T, TView>
    where T : class, IModel
    where TView : View<T>
{
    ObjectPool Pool => Node.Require<ObjectPool>();

    public override void Initialize() => Pool.Initialize();

    public override TView? Find(Predicate<T?> criteria) => Pool.All<TView>(inUseOnly: true).FirstOrDefault(view => criteria(view.Model));

    public override bool FreeView(IModel? model) => Pool.FreeViewOf(model as T);

    public override bool FreeView(IUpdatableView? view) => Pool.FreeView(view as TView);

    /// The views keep their models.
    public void FreeAll() => Pool.FreeAll();

    public override void Dispose() { }

    protected override TView ProvideView() => Pool.ProvideView<TView>();

    protected override void OnViewDestroyed(View<T> view)
    {
        base.OnViewDestroyed(view);
        Pool.Unregister(view.Node);
    }
}
