using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Shows models of any kind with views from the `ObjectPool` on its own node, and destroys those when it is disposed of.
sealed class GenericPooledController : Component, IController, IInitializable, IDisposable
{
    ObjectPool Pool => Node.Require<ObjectPool>();

    public void Initialize() => Pool.Initialize();

    public IUpdatableView Show(IModel? model)
    {
        var view = Pool.ProvideView<IUpdatableView>();
        view.UpdateView(model);
        return view;
    }

    public Node? Find(Predicate<Node> criteria) =>
        Pool.All<IUpdatableView>(inUseOnly: true).Select(view => view.Node).FirstOrDefault(criteria.Invoke);

    public TView? Find<T, TView>(Predicate<T?> criteria) where T : class, IModel where TView : View<T> =>
        Pool.All<TView>(inUseOnly: true).FirstOrDefault(view => criteria(view.Model));

    public bool FreeView(IModel? model) => Pool.FreeViewOf(model);

    public bool FreeView(IUpdatableView? view) => Pool.FreeView(view);

    public void FreeAll()
    {
        foreach (var view in Pool.All<IUpdatableView>(inUseOnly: true).ToArray()) FreeView(view);
    }

    public void Dispose() => Pool.Dispose();
}
