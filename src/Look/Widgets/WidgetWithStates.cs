using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>
/// A widget that looks completely different in each state. Each state has a `StateWidget` below it, and exactly one of them is shown.
/// </summary>
public abstract class WidgetWithStates<TModel> : PooledWidget<TModel>
{
    List<StateWidget<TModel>>? _stateWidgets;

    public StateWidget<TModel>? CurrentState { get; private set; }

    public StateWidget<TModel>? PreviousState { get; private set; }

    /// <summary>True if there was no state before the current one, so that there is no change to animate.</summary>
    public bool IsFirstTimeStateSet => CurrentState is not null && PreviousState is null;

    public void SetState(Enum state) => SetState(state.ToString());

    /// <summary>Switches to another state. The state that is already shown is only refreshed.</summary>
    public void SetState(string stateId)
    {
        if (_stateWidgets is null)
        {
            Log.Error($"WidgetWithStates {Node.Name} has not been initialized");
        }
        else if (_stateWidgets.Find(state => state.StateID == stateId) is not { } next)
        {
            Log.Error($"WidgetState with name {stateId} could not be found");
        }
        else if (next == CurrentState)
        {
            Refresh();
        }
        else
        {
            CurrentState?.OnStateExit();
            (PreviousState, CurrentState) = (CurrentState, next);
            foreach (var state in _stateWidgets) state.Node.Active = state == next;
            next.OnStateEnter();
            Refresh();
            OnStateChanged();
        }
    }

    public void Refresh() => CurrentState?.SetData(Model);

    public void ResetState() => CurrentState = PreviousState = null;

    protected virtual void OnStateChanged() { }

    protected override void InitializeInternal()
    {
        ResetState();
        _stateWidgets ??= Node.GetAllInChildren<StateWidget<TModel>>();
    }

    protected override void OnDisabled() => ResetState();

    protected override void DisposeInternal() => ResetState();
}

/// <summary>One state of a `WidgetWithStates`. A state that shows nothing of the model needs no class of its own.</summary>
public class StateWidget<TModel>(Enum state) : BaseWidget
{
    public string StateID { get; } = state.ToString();

    public TModel Model { get; private set; } = default!;

    public void SetData(TModel model)
    {
        Model = model;
        Refresh();
    }

    public virtual void OnStateEnter() { }

    public virtual void Refresh() { }

    public virtual void OnStateExit() { }
}

/// <summary>Shows one node for what is the player's own, and another for what belongs to another player.</summary>
public sealed class ScopeWidget : BaseWidget
{
    [Assigned] public Node Local = null!, Remote = null!;

    public void SetData(bool isLocal)
    {
        Local.Active = isLocal;
        Remote.Active = !isLocal;
    }
}
