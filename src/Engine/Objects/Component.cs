namespace Gorvash.Engine;

/// <summary>A piece of behaviour on a node. Its `On…` methods are declared in the order in which they are called.</summary>
public abstract class Component
{
    Node? _node;
    bool _enabled = true;
    bool _joined, _created, _hadFirstFrame;

    public Node Node => _node ?? throw new InvalidOperationException($"This {GetType().Name} has not been added to a node yet.");

    public NodeTree Tree => Node.Tree
        ?? throw new InvalidOperationException($"{GetType().Name} on '{Node.Path}' is not under a scene yet. Wait for OnCreated.");

    public Clock Clock => Tree.Clock;

    /// <summary>Enabled, on an active node, under a scene.</summary>
    public bool IsRunning { get; private set; }

    public bool IsGone { get; private set; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            Refresh();
        }
    }

    internal ComponentKind Kind => field ??= ComponentKind.Of(GetType());

    /// <summary>
    /// Grows whenever the node becomes inactive or `StopRoutines` is called.
    /// A routine ends as soon as this differs from the value at its start.
    /// </summary>
    internal int Lifetime { get; private set; }

    /// <summary>Index of this component in the tree's list of updates or late updates, or -1.</summary>
    internal int UpdateSlot = -1, LateUpdateSlot = -1;

    /// <summary>
    /// Runs the routine up to its first wait now, and the rest for as long as the node stays active.
    /// `onFailure` gets an exception that ends the routine, before the tree does.
    /// It lets callers stop waiting for a result that won't come.
    /// </summary>
    public virtual Routine StartRoutine(IEnumerator<Wait> steps, Action<Exception>? onFailure = null) =>
        Tree.Routines.Start(steps, this, onFailure);

    /// <summary>Ends every routine that this component has started.</summary>
    public void StopRoutines() => Lifetime++;

    public void Destroy()
    {
        End();
        _node?.Remove(this);
    }

    /// <summary>Called once, when the node is first active under a scene. All `[Inject]` members are filled by then.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, before the first update.</summary>
    protected virtual void OnFirstFrame() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    protected virtual void OnQuit() { }

    protected virtual void OnDisabled() { }

    /// <summary>Called when the component or its node is destroyed, but only if `OnCreated` has been called.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Called when the node or one above it got a new parent.
    /// Overrides forget or refresh what they looked up in the nodes above. They must not change the tree.
    /// </summary>
    internal virtual void OnMoved() { }

    internal void AttachTo(Node owner)
    {
        if (_node is not null) throw new InvalidOperationException($"This {GetType().Name} is on '{_node.Path}' already. Make a new one.");
        _node = owner;
    }

    internal void Join(Scene scene)
    {
        if (_joined) return;
        _joined = true;
        Kind.Injection.Fill(this, scene);
        foreach (var missing in Kind.Unassigned(this)) Log.Error(missing);
    }

    /// <summary>Calls whichever of OnCreated, OnEnabled and OnDisabled is due after a change of activity.</summary>
    internal void Refresh()
    {
        if (!_joined) return;
        if (!_created && !IsGone && Node.ActiveInTree)
        {
            _created = true;
            Call(Hook.Created);
        }

        var alive = !IsGone && Node.ActiveInTree;
        if (!alive) Lifetime++;
        if (IsRunning == (alive && _enabled)) return;

        IsRunning = !IsRunning;
        if (IsRunning) Tree.Register(this, needsFirstFrame: !_hadFirstFrame);
        else Tree.Unregister(this);
        Call(IsRunning ? Hook.Enabled : Hook.Disabled);
    }

    internal void End()
    {
        if (IsGone) return;
        IsGone = true;
        Refresh();
        if (_created) Call(Hook.Destroyed);
    }

    internal void Call(Hook hook)
    {
        try
        {
            switch (hook)
            {
                case Hook.Created: OnCreated(); break;
                case Hook.Enabled: OnEnabled(); break;
                case Hook.FirstFrame: BeginFirstFrame(); break;
                case Hook.Update: if (BeginFirstFrame()) OnUpdate(); break;
                case Hook.LateUpdate: if (BeginFirstFrame()) OnLateUpdate(); break;
                case Hook.Quit: if (_created && !IsGone) OnQuit(); break;
                case Hook.Disabled: OnDisabled(); break;
                case Hook.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception error) when (!Tree.Strict)
        {
            Tree.Report($"{GetType().Name} on '{Node.Path}' failed in On{hook}", error);
        }
    }

    bool BeginFirstFrame()
    {
        if (_hadFirstFrame || !IsRunning) return IsRunning;
        _hadFirstFrame = true;
        OnFirstFrame();
        return IsRunning;
    }
}

enum Hook { Created, Enabled, FirstFrame, Update, LateUpdate, Quit, Disabled, Destroyed }
