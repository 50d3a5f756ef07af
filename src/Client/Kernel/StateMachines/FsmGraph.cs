namespace Gorvash.Client.Kernel;

/// <summary>`Transitions` maps an event to the name of the next state. `Stage` is a member of `MachineGraph.Stages`.</summary>
public sealed record FsmState(string Name, FsmStateAction[] Actions, Dictionary<string, string> Transitions, object? Stage);

/// <summary>A named variable of a graph. In the JSON, an action's member of this type is set to a plain value or to "$name".</summary>
public abstract class FsmVariable;

public sealed class FsmVariable<T>(T value) : FsmVariable
{
    public T Value { get; set; } = value;
}

/// <summary>
/// A running state graph. `Send` usually handles the event before it returns. An event that is sent during a transition, or while an action
/// is updated, waits until that has ended.
/// </summary>
sealed class FsmGraph(
    Fsm owner, string start, Dictionary<string, string> globalTransitions, Dictionary<string, FsmVariable> variables)
{
    public const string Finished = "FINISHED";

    /// <summary>The most events in one go. More than that means that states trigger each other in an endless loop.</summary>
    const int LongestChain = 1000;

    readonly Queue<string> _pending = [];
    FsmState? _current;
    bool _busy;

    /// <summary>Increased whenever a state is entered or left. A loop over a state's actions stops when this changes.</summary>
    int _visit;
    int _finishedVisit = -1;

    public Fsm Owner => owner;

    public Dictionary<string, FsmVariable> Variables => variables;

    public Dictionary<string, FsmState> States { get; } = [];

    public bool Enabled { get; private set; }

    public FsmState? ActiveState => _current;

    public void Enable(string? state = null)
    {
        if (Enabled) return;
        Enabled = true;
        Work(() => Enter(States[state ?? start]));
    }

    public void Disable()
    {
        Enabled = false;
        Exit();
        _pending.Clear();
    }

    public void Send(string eventName)
    {
        if (!Enabled) return;
        _pending.Enqueue(eventName);
        Work(null);
    }

    public void Finish(FsmStateAction action)
    {
        if (!action.IsEntered) return;
        action.IsFinished = true;
        Work(null);
    }

    public void Update()
    {
        if (_current is not { } state || _busy) return;

        var thisVisit = _visit;
        foreach (var action in state.Actions)
        {
            if (!action.IsFinished) Work(action, static running => running.OnUpdate());
            if (thisVisit != _visit) return;
        }
    }

    void Work(Action? step) => Work(step, static given => given?.Invoke());

    /// <summary>Runs a step, and then handles the waiting events, unless an outer call of this method is going to do that.</summary>
    void Work<T>(T argument, Action<T> step)
    {
        var outermost = !_busy;
        _busy = true;
        try
        {
            step(argument);
            if (outermost) Settle();
        }
        catch (Exception error) when (outermost && owner.OnFailure is { } onFailure)
        {
            Disable();
            onFailure(error);
        }
        finally
        {
            _busy = !outermost;
        }
    }

    void Settle()
    {
        for (var chain = 0; _current is { } state && NextEvent(state) is { } eventName; chain++)
        {
            if (chain == LongestChain)
            {
                var circle = $"Fsm {owner.Name} goes round in a circle at state {state.Name} and was stopped. Let one of its states wait.";
                if (owner.OnFailure is not null) throw new InvalidOperationException(circle);

                Log.Error(circle);
                Disable();
                return;
            }

            if (!globalTransitions.TryGetValue(eventName, out var next) && !state.Transitions.TryGetValue(eventName, out next)) continue;

            Exit();
            if (Enabled && _current is null) Enter(States[next]);
        }
    }

    string? NextEvent(FsmState state)
    {
        if (_pending.TryDequeue(out var eventName)) return eventName;
        if (_finishedVisit == _visit || !Array.TrueForAll(state.Actions, static action => action.IsFinished)) return null;

        _finishedVisit = _visit;
        return Finished;
    }

    void Enter(FsmState state)
    {
        _current = state;
        var thisVisit = ++_visit;
        foreach (var action in state.Actions) action.IsFinished = false;
        foreach (var action in state.Actions)
        {
            action.IsEntered = true;
            action.OnEnter();
            if (thisVisit != _visit) return;
        }
    }

    void Exit()
    {
        if (_current is not { } state) return;

        _current = null;
        _visit++;
        foreach (var action in state.Actions)
        {
            if (!action.IsEntered) continue;
            action.IsEntered = false;
            action.OnExit();
        }
    }
}
