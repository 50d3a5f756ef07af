namespace Gorvash.Shell;

/// <summary>A view without its model's type.</summary>
interface IUpdatableView
{
    Node Node { get; }

    IModel? BaseModel { get; }

    /// <summary>Shows a model. One of another type is treated as null.</summary>
    void UpdateView(IModel? model);

    void Clean();
}

/// <summary>Shows one model at a time.</summary>
abstract class View<T> : Component, IUpdatableView where T : class, IModel
{
    /// <summary>For a controller that has registered the view.</summary>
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

    /// <summary>Lets go of the model. Hiding the view is up to its controller.</summary>
    public virtual void Clean() => Model = null;

    protected abstract void Show(T? model);

    protected override void OnDestroyed() => OnDestroy?.Invoke(this);
}
