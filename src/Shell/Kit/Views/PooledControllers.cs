/*
 * Hands out views from an `ObjectPool` on a controller's own node and takes them back. One
 * controller serves a single type of model, another serves mixed models, and a third forwards each
 * call to one of several mixed ones, chosen by name or by trying them in turn. Providing and
 * freeing go through the extension methods at the end: a view is taken from the pool and given its
 * model, and is cleaned before it goes back. Which views are in use is known to the pool alone;
 * the controllers keep no list.
 */
namespace Gorvash.Shell;

/// <summary>Takes its views from the `ObjectPool` on its own node. They still belong to the pool.</summary>
class PooledController<T, TView> : Controller<T, TView>
    where T : class, IModel
    where TView : View<T>
{
    ObjectPool Pool => Node.Require<ObjectPool>();

    public override void Initialize() => Pool.Initialize();

    /// <summary>
    /// Looks only at views in use. The criteria must bear null, because a view can be in use
    /// without a model.
    /// </summary>
    public override TView? Find(Predicate<T?> criteria) => Pool.All<TView>(inUseOnly: true).FirstOrDefault(view => criteria(view.Model));

    /// <summary>
    /// A model of another type becomes null here, and so gives true without freeing anything.
    /// </summary>
    public override bool FreeView(IModel? model) => Pool.FreeViewOf(model as T);

    public override bool FreeView(IUpdatableView? view) => Pool.FreeView(view as TView);

    /// <summary>Frees all views, without taking their models from them.</summary>
    public void FreeAll() => Pool.FreeAll();

    /// <summary>
    /// Leaves the instances alone: the pool destroys them when it is disposed of itself.
    /// </summary>
    public override void Dispose() { }

    protected override TView ProvideView() => Pool.ProvideView<TView>();

    protected override void OnViewDestroyed(View<T> view)
    {
        base.OnViewDestroyed(view);
        // Without this the pool would keep an element for a node that is gone.
        Pool.Unregister(view.Node);
    }
}

/// <summary>Shows models of any kind with views from the `ObjectPool` on its own node, and destroys those when it is disposed of.</summary>
sealed class GenericPooledController : Component, IController, IInitializable, IDisposable
{
    ObjectPool Pool => Node.Require<ObjectPool>();

    public void Initialize() => Pool.Initialize();

    public IUpdatableView Show(IModel? model)
    {
        // The view is taken first and filled afterwards, so a model that the view can't show still
        // uses up an instance, which then shows null.
        var view = Pool.ProvideView<IUpdatableView>();
        view.UpdateView(model);
        return view;
    }

    public Node? Find(Predicate<Node> criteria) =>
        Pool.All<IUpdatableView>(inUseOnly: true).Select(view => view.Node).FirstOrDefault(criteria.Invoke);

    /// <summary>
    /// Views of other types in the same pool are passed over before the criteria are asked.
    /// </summary>
    public TView? Find<T, TView>(Predicate<T?> criteria) where T : class, IModel where TView : View<T> =>
        Pool.All<TView>(inUseOnly: true).FirstOrDefault(view => criteria(view.Model));

    public bool FreeView(IModel? model) => Pool.FreeViewOf(model);

    public bool FreeView(IUpdatableView? view) => Pool.FreeView(view);

    public void FreeAll()
    {
        // Goes through `FreeView` so that each view also lets go of its model. The copy is needed
        // because the query is lazy and filters on the very state that freeing changes.
        foreach (var view in Pool.All<IUpdatableView>(inUseOnly: true).ToArray()) FreeView(view);
    }

    public void Dispose() => Pool.Dispose();
}

sealed record PoolByTypeNode(string Type, GenericPooledController Pool);

/// <summary>Chooses among several pooled controllers by a type name; the first of a name wins.</summary>
sealed class PooledByTypeController(params PoolByTypeNode[] pools) : Component, IInitializable, IDisposable
{
    public void Initialize() => Array.ForEach(pools, entry => entry.Pool.Initialize());

    public GenericPooledController? FindPool(string type)
    {
        // A linear search in the order given to the constructor. An unknown type gives null and a
        // warning, which `Show` passes on as null and `FreeView` as false.
        var pool = Array.Find(pools, entry => entry.Type == type)?.Pool;
        if (pool is null) Log.Warn($"Controller {Node.Name} does not support the type {type}");
        return pool;
    }

    public IUpdatableView? Show(string type, IModel? model) => FindPool(type)?.Show(model);

    public bool FreeView(string type, IUpdatableView? view) => FindPool(type)?.FreeView(view) ?? false;

    public bool FreeView(string type, IModel? model) => FindPool(type)?.FreeView(model) ?? false;

    /// <summary>
    /// Stops at the first pool that accepts the view. Each pool asked cleans the view before it
    /// tries to free it, so `Clean` must bear being called repeatedly. A null view is accepted by
    /// the first pool.
    /// </summary>
    public bool FreeView(IUpdatableView? view) => Array.Exists(pools, entry => entry.Pool.FreeView(view));

    public bool FreeView(IModel? model) => Array.Exists(pools, entry => entry.Pool.FreeView(model));

    public void FreeAll() => Array.ForEach(pools, entry => entry.Pool.FreeAll());

    public void Dispose() => Array.ForEach(pools, entry => entry.Pool.Dispose());
}

/// <summary>What all pooled controllers do with their pool. Freeing nothing counts as success.</summary>
static class PooledViews
{
    extension(ObjectPool pool)
    {
        public TView ProvideView<TView>() where TView : class
        {
            // Stocks the pool on the way, so a view can be had before anybody has initialized the
            // controller.
            pool.Initialize();
            return pool.Provide().Require<TView>();
        }

        public bool FreeView(IUpdatableView? view)
        {
            // The model goes before the pool is asked, so the view has lost it even if the answer
            // is false.
            view?.Clean();
            return view is null || pool.Free(view.Node);
        }

        // Compares by reference, so two records with equal contents remain different models. Free
        // views are searched too, as they can still hold a model after `PooledController.FreeAll`.
        public bool FreeViewOf(IModel? model) =>
            model is null
            || (pool.All<IUpdatableView>(inUseOnly: false).FirstOrDefault(view => ReferenceEquals(view.BaseModel, model)) is { } showing
                && pool.FreeView(showing));
    }
}
