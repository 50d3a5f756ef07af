/*
 * Puts a model on show by taking a view from the subclass's `ProvideView` and updating it with the
 * model. Subclasses decide where views come from and how they are found and freed, while callers
 * that know no concrete types go through `IController`. The destroy event of a registered view
 * leads to `OnViewDestroyed`, which unregisters it again.
 */
using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Provides a view for a model, and takes it back.
public interface IController
{
    IUpdatableView Show(IModel? model);

    bool FreeView(IModel? model);

    bool FreeView(IUpdatableView? view);
}

public abstract class Controller<T, TView> : Component, IController, IInitializable, IDisposable
    where T : class, IModel
    where TView : View<T>
{
    public abstract void Initialize();

    public TView Show(T? model)
    {
        var view = ProvideView();
        view.UpdateView(model);
        return view;
    }

    public TView Show(T? model, Node parent)
    {
        // The view is updated before it moves, so `UpdateView` still runs under the old parent.
        var view = Show(model);
        view.Node.SetParent(parent);
        view.Node.LocalPosition = Vector3.Zero;
        view.Node.Rotation = Quaternion.Identity;
        view.Node.LocalScale = Vector3.One;
        return view;
    }

    /// <summary>
    /// A model of another type becomes null here, and a view is still provided and updated.
    /// </summary>
    IUpdatableView IController.Show(IModel? model) => Show(model as T);

    public abstract TView? Find(Predicate<T?> criteria);

    public abstract bool FreeView(IModel? model);

    public abstract bool FreeView(IUpdatableView? view);

    public abstract void Dispose();

    protected abstract TView ProvideView();

    /// From now on `OnViewDestroyed` hears of the view's end.
    protected virtual void RegisterView(TView view) => view.OnDestroy += OnViewDestroyed;

    protected virtual void UnregisterView(TView view) => view.OnDestroy -= OnViewDestroyed;

    protected virtual void OnViewDestroyed(View<T> view) => UnregisterView((TView)view);
}
