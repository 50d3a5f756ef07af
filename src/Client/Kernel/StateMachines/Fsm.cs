using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>
/// Runs a graph of content/graphs. The machines on the nodes below are its sub-machines.
/// Its owner calls `Initialize`, `Enable`, and `Tick` in every picture.
/// </summary>
public partial class Fsm(MachineGraph graph) : Component, IFsm
{
    FsmGraph? _graph;
    Fsm? _parent;

    public string Name => Node.Name;

    public string FsmEnabled => FirstEnabledDescendant?.Name ?? "Main";

    public IFsm? Parent => _parent;

    public bool IsEnabled => _graph is { Enabled: true };

    public string? ActiveStateName => _graph?.ActiveStateName;

    /// <summary>In the order of the graph's text.</summary>
    public IEnumerable<FsmState> States => Graph.States.Values;

    /// <summary>Off for a machine that steps its graph by itself.</summary>
    public bool IsManualUpdate { get; init; } = true;

    /// <summary>With this, a graph that throws or goes round in a circle stops and tells it, whichever callback or update had moved it.</summary>
    public Action<Exception>? OnFailure { get; set; }

    /// <summary>All machines below this one, at any depth, in the order of the hierarchy.</summary>
    internal List<Fsm> Descendants { get; } = [];

    /// <summary>The graph's text, where it has been read ahead.</summary>
    internal string? GraphText { get; init; }

    [Inject] protected FsmGraphLibrary Library { get; init; } = null!;

    FsmGraph Graph => _graph ?? throw new InvalidOperationException($"Fsm {Name} can't be enabled before its Initialize.");

    Fsm? FirstEnabledDescendant => Descendants.Find(static machine => machine.IsEnabled);

    Fsm Active => FirstEnabledDescendant?.Active ?? this;

    public void Initialize()
    {
        _parent = Node.Parent?.GetInParents<Fsm>();
        Descendants.Clear();
        foreach (var child in Node.Children) child.GetAllInChildren(Descendants);

        _graph ??= new FsmGraphReader(Library, Node.Scene!.Scope)
            .Read(this, graph, GraphText ?? File.ReadAllText(Library.PathOf(graph.Name)));
        foreach (var child in Children()) child.Initialize();
        Disable();
        InitializeInternal();
    }

    public void Enable() => Graph.Enable();

    public void EnableAt(string state) => Graph.Enable(state);

    public void Tick(float deltaTime)
    {
        if (IsEnabled) Active._graph!.Update();
    }

    public void SendEvent(string eventName) => Active._graph?.Send(eventName);

    public virtual void SetReferences(object? controller) { }

    public void Disable()
    {
        foreach (var machine in Descendants)
            if (machine.IsEnabled) machine.Disable();
        _graph?.Disable();
    }

    public void Dispose()
    {
        DisposeInternal();
        Disable();
        foreach (var child in Children()) child.Dispose();
    }

    protected virtual void InitializeInternal() { }

    protected virtual void DisposeInternal() { }

    protected override void OnUpdate()
    {
        if (!IsManualUpdate) _graph?.Update();
    }

    /// <summary>Each machine looks after those directly below it, so that none is set up or torn down twice.</summary>
    Fsm[] Children() => [.. Descendants.Where(machine => machine.Node.Parent?.GetInParents<Fsm>() == this)];
}
