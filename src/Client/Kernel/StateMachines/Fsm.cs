using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>
/// A state machine that runs a graph from content/graphs. Machines on the nodes below are its sub-machines.
/// Its owner calls `Initialize`, then `Enable`, and then `Tick` in every picture.
/// </summary>
public partial class Fsm(MachineGraph graph) : Component, IFsm
{
    FsmGraph? _graph;
    Fsm? _parent;

    public string Name => Node.Name;

    public string FsmEnabled => FirstEnabledDescendant?.Name ?? "Main";

    public IFsm? Parent => _parent;

    public bool IsEnabled => _graph is { Enabled: true };

    public string? ActiveStateName => _graph?.ActiveState?.Name;

    /// <summary>The graph's states, in the order of its JSON file.</summary>
    public IEnumerable<FsmState> States => Graph.States.Values;

    /// <summary>If false, the machine updates its graph by itself, without calls of `Tick`.</summary>
    public bool IsManualUpdate { get; init; } = true;

    /// <summary>
    /// Called when the graph throws an exception or loops endlessly, whatever code had triggered it. The graph is disabled first.
    /// If null, the triggering code gets the exception, and an endless loop is only logged.
    /// </summary>
    public Action<Exception>? OnFailure { get; set; }

    /// <summary>All machines below this one, at any depth, in the order of the hierarchy.</summary>
    internal List<Fsm> Descendants { get; } = [];

    /// <summary>The graph's JSON if it was loaded in advance. If null, `Initialize` reads the file.</summary>
    internal string? GraphText { get; init; }

    /// <summary>What the active state means to C# code, if the machine's graph has `Stages`.</summary>
    protected object? ActiveStage => _graph?.ActiveState?.Stage;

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

    /// <summary>Only the sub-machines directly below. Each machine initializes and disposes its own, so none is handled twice.</summary>
    Fsm[] Children() => [.. Descendants.Where(machine => machine.Node.Parent?.GetInParents<Fsm>() == this)];
}
