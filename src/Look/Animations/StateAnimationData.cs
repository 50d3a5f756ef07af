using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.Look;

/// <summary>How a widget moves while it is in a state, and on its way from one to another. One motion plays at a time.</summary>
public sealed class StateAnimationData<TState> where TState : struct, Enum
{
    Tween? _playing;

    public Dictionary<TState, Func<Tween>> StatesData { get; } = [];

    public Dictionary<(TState From, TState To), Func<Tween>> TransitionsData { get; } = [];

    public bool IgnoreTransitions { get; init; }

    /// <summary>A state without a motion only ends the one before it.</summary>
    public void Play(TState state)
    {
        _playing?.Kill();
        _playing = StatesData.GetValueOrDefault(state)?.Invoke();
    }

    /// <summary>The new state's own motion follows.</summary>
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
