using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.Look;

/// <summary>The animations that a widget plays in each state, and on the way from one state to another. Only one plays at a time.</summary>
public sealed class StateAnimationData<TState> where TState : struct, Enum
{
    Tween? _playing;

    public Dictionary<TState, Func<Tween>> StatesData { get; } = [];

    public Dictionary<(TState From, TState To), Func<Tween>> TransitionsData { get; } = [];

    public bool IgnoreTransitions { get; init; }

    /// <summary>Ends the current animation and plays the state's own, if it has one.</summary>
    public void Play(TState state)
    {
        _playing?.Kill();
        _playing = StatesData.GetValueOrDefault(state)?.Invoke();
    }

    /// <summary>Plays the animation from one state to another, and then the new state's own.</summary>
    public void PlayTransition(TState previous, TState next)
    {
        if (!IgnoreTransitions && TransitionsData.TryGetValue((previous, next), out var transition))
        {
            _playing?.Kill();
            _playing = transition().OnComplete(() => Play(next));
            return;
        }

        if (!IgnoreTransitions) Log.Error($"State Transition from: {previous} to: {next} could not be found");
        Play(next);
    }
}
