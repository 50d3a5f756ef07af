using Autofac;

namespace Gorvash.Engine;

public enum SceneMode
{
    /// <summary>Unloads all other scenes but the main one.</summary>
    Single,
    Additive,
}

/// <summary>Nodes and services that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(NodeTree tree, string name, ILifetimeScope outer, Action<ContainerBuilder>? install)
    {
        Tree = tree;
        Root = new Node(name);
        Root.BecomeRootOf(this);
        Scope = outer.BeginLifetimeScope(builder =>
        {
            builder.RegisterInstance(this);
            install?.Invoke(builder);
        });
    }

    public NodeTree Tree { get; }
    public string Name => Root.Name;
    public Node Root { get; }
    public ILifetimeScope Scope { get; }
    public bool IsLoaded { get; private set; } = true;

    /// <summary>Raised while the scene's nodes and services are still there.</summary>
    public event Action? Unloading;

    public Node Add(Node node) => Root.Add(node);

    /// <summary>Fills the [Inject] members of an object that is older than its services. Components don't need this call.</summary>
    public void Inject(object target) => Injection.Of(target.GetType()).Fill(target, this);

    public void Unload()
    {
        if (this == Tree.Main) throw new InvalidOperationException("The main scene stays. Dispose of the tree to end it.");
        Close();
    }

    internal void Close()
    {
        if (!IsLoaded) return;
        IsLoaded = false;
        Tree.Forget(this);
        foreach (var listener in Delegate.EnumerateInvocationList(Unloading))
        {
            try
            {
                listener();
            }
            catch (Exception error) when (!Tree.Strict)
            {
                Tree.Report($"A listener failed while scene '{Name}' was unloaded", error);
            }
        }
        Root.Destroy();
        Scope.Dispose();
    }
}
