using System.Numerics;

namespace Gorvash.Shell;

/// <summary>Provides a view for a model, and takes it back.</summary>
interface IController
{
    IUpdatableView Show(IModel? model);

    bool FreeView(IModel? model);

    bool FreeView(IUpdatableView? view);
}

abstract class Controller<T, TView> : Component, IController, IInitializable, IDisposable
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
        var view = Show(model);
        view.Node.SetParent(parent);
        view.Node.LocalPosition = Vector3.Zero;
        view.Node.Rotation = Quaternion.Identity;
        view.Node.LocalScale = Vector3.One;
        return view;
    }

    IUpdatableView IController.Show(IModel? model) => Show(model as T);

    public abstract TView? Find(Predicate<T?> criteria);

    public abstract bool FreeView(IModel? model);

    public abstract bool FreeView(IUpdatableView? view);

    public abstract void Dispose();

    protected abstract TView ProvideView();

    /// <summary>Makes sure that `OnViewDestroyed` is called when the view is destroyed.</summary>
    protected virtual void RegisterView(TView view) => view.OnDestroy += OnViewDestroyed;

    protected virtual void UnregisterView(TView view) => view.OnDestroy -= OnViewDestroyed;

    protected virtual void OnViewDestroyed(View<T> view) => UnregisterView((TView)view);
}

/// <summary>Has one view for its whole life: the one that the layout gave it, or one made on first use.</summary>
class MonoController<T, TView>(Func<Node> viewTemplate) : Controller<T, TView>
    where T : class, IModel
    where TView : View<T>
{
    public TView? InitialView { get; init; }

    /// <summary>The parent of a view that is made here. If null, the view goes under the controller.</summary>
    public Node? ViewParent { get; init; }

    public TView? View { get; private set; }

    public override void Initialize() => View = InitialView ?? View;

    public override TView? Find(Predicate<T?> criteria) => View;

    public bool FreeView() => FreeView(View);

    public override bool FreeView(IModel? model) => View is not null && ReferenceEquals(View.Model, model) && FreeView(View);

    /// <summary>The view moves to the scene's root, and is shown there the next time.</summary>
    public override bool FreeView(IUpdatableView? view)
    {
        if (view is null) return false;

        view.Clean();
        view.Node.SetParent(Node.Scene!.Root);
        view.Node.Active = false;
        return true;
    }

    public override void Dispose()
    {
        View?.Node.Destroy();
        View = null;
    }

    protected override TView ProvideView() => View ??= (ViewParent ?? Node).Add(viewTemplate()).Require<TView>();
}
