/*
 * Extends `ObjectPool` so that a view is provided by its component type, found by its model, and
 * cleaned before it goes back.
 */
namespace Gorvash.Client.Kernel;

/// What all pooled controllers do with their pool. Freeing nothing counts as success.
static class PooledViews
{
    extension(ObjectPool pool)
    {
        public TView ProvideView<TView>() where TView : class
        {
            pool.Initialize();
            return pool.Provide().Require<TView>();
        }

        public bool FreeView(IUpdatableView? view)
        {
            view?.Clean();
            return view is null || pool.Free(view.Node);
        }

        // Idle views are searched too. Models are compared by reference, so an equal copy is not
        // found and gives false.
        public bool FreeViewOf(IModel? model) =>
            model is null
            || (pool.All<IUpdatableView>(inUseOnly: false).FirstOrDefault(view => ReferenceEquals(view.BaseModel, model)) is { } showing
                && pool.FreeView(showing));
    }
}
