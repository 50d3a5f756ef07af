namespace Gorvash.Engine.Motion;

public sealed class AnimatorState(string name, Clip? clip)
{
    public string Name => name;

    /// <summary>Null for a state that poses nothing and ends at once.</summary>
    public Clip? Clip { get; set; } = clip;

    public float Speed { get; set; } = 1;

    /// <summary>Name of a float parameter that multiplies `Speed`, or null. Until the parameter is set, it counts as 1.</summary>
    public string? SpeedParameter { get; set; }

    /// <summary>Whether the animator raises an event when this state is entered or left.</summary>
    public bool Marked { get; set; }
}

/// <summary>
/// A set of states, one of which is current, and the transitions between them. Transitions are tried in the order in which they were added.
/// </summary>
public sealed class AnimatorLayer(string name)
{
    const float UsualFade = 0.1f;

    readonly List<AnimatorState> _states = [];
    readonly List<Way> _ways = [];

    public string Name => name;
    public IReadOnlyList<AnimatorState> States => _states;
    public AnimatorState? Current { get; private set; }

    /// <summary>Seconds of the current state's clip that have been played.</summary>
    public float Time { get; private set; }

    /// <summary>Adds a state. The layer starts in the first one that was added.</summary>
    public AnimatorState State(string stateName, Clip? clip = null)
    {
        _states.Add(new AnimatorState(stateName, clip));
        Current ??= _states[0];
        return _states[^1];
    }

    /// <summary>
    /// Adds a transition that is taken once `when` returns true. If `from` is null, it applies in all states except `to`.
    /// </summary>
    public void Transition(string? from, string to, Func<Animator, bool> when, float fade = UsualFade) =>
        AddWay(from, to, fade, when, null);

    /// <summary>
    /// Adds a transition that is taken when the trigger is set.
    /// If `from` is null, it applies in every state, even in `to`, which then starts over.
    /// </summary>
    public void OnTrigger(string? from, string to, string trigger, float fade = UsualFade) => AddWay(from, to, fade, null, trigger);

    public void AtEnd(string from, string to, float fade = UsualFade) =>
        AddWay(from, to, fade, _ => Time >= (Current!.Clip?.Seconds ?? 0), null);

    public AnimatorState Find(string stateName)
    {
        foreach (var state in _states)
            if (state.Name == stateName) return state;
        throw new ArgumentException($"The animator layer '{name}' has no state '{stateName}'. Add the state before it is used.");
    }

    internal void Advance(Animator animator, float seconds)
    {
        if (Current is null) return;
        Time += seconds * Current.Speed * (Current.SpeedParameter is { } parameter ? animator.GetFloat(parameter, 1) : 1);

        foreach (var way in _ways)
        {
            if (way.From is not null && way.From != Current) continue;
            var open = way.Trigger is { } trigger
                ? animator.TakeTrigger(trigger)
                : (way.From is not null || way.To != Current) && way.When!(animator);
            if (!open) continue;

            animator.Change(this, way.To, way.Fade);
            return;
        }
    }

    internal void Enter(AnimatorState? state) => (Current, Time) = (state, 0);

    void AddWay(string? from, string to, float fade, Func<Animator, bool>? when, string? trigger) =>
        _ways.Add(new Way(from is null ? null : Find(from), Find(to), fade, when, trigger));

    sealed record Way(AnimatorState? From, AnimatorState To, float Fade, Func<Animator, bool>? When, string? Trigger);
}
