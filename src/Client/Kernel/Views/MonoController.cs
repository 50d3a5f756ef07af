using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Has one view for its whole life: the one that the layout gave it, or one made on first use.
class MonoController<T, TView>(Func<Node> viewTemplate) : Controller<T, TView>
    where T : class, IModel
    where TView : View<T>
{
    public TView? InitialView { get; init; }

    /// Where a view that is made goes; under the controller if there is none.
    public Node? ViewParent { get; init; }

    public TView? View { get; private set; }

    public override void Initialize() => View = InitialView ?? View;

    public override TView? Find(Predicate<T?> criteria) => View;

    public bool FreeView() => FreeView(View);

    public override bool FreeView(IModel? model) => View is not null && ReferenceEquals(View.Model, model) && FreeView(View);

    /// The view moves to the scene's root, and is shown there the next time.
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
