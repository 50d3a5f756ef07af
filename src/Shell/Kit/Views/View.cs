namespace Gorvash.Shell;

/// A view without its model's type.
interface IUpdatableView
{
    Node Node { get; }

    IModel? BaseModel { get; }

    /// A model of another kind counts as none.
    void UpdateView(IModel? model);

    void Clean();
}

/// Shows one model at a time.
abstract class View<T> : Component, IUpdatableView where T : class, IModel
{
    /// For a controller that has registered the view.
    public event Action<View<T>>? OnDestroy;

    public T? Model { get; private set; }

    public IModel? BaseModel => Model;

    public void UpdateView(T? model)
    {
        Node.Active = true;
        Model = model;
        Show(model);
    }

    void IUpdatableView.UpdateView(IModel? model) => UpdateView(model as T);

    /// Lets go of the model. Hiding the view is up to its controller.
    public virtual void Clean() => Model = null;

    protected abstract void Show(T? model);

    protected override void OnDestroyed() => OnDestroy?.Invoke(this);
}
