namespace Gorvash.Engine.Motion;

/// <summary>
/// Plays the clip of each layer's current state. In each picture, the joints go back to rest, and then each layer poses them in turn.
/// </summary>
public sealed class Animator : Component
{
    readonly List<AnimatorLayer> _layers = [];
    readonly Dictionary<string, float> _values = [];
    readonly HashSet<string> _triggers = [];
    Pose[] _rest = [], _fadingFrom = [];
    float _fade, _fadeLeft;

    /// <summary>The nodes that clips move. Their rest pose is the one that they have when the animator first runs.</summary>
    public List<Node> Joints { get; } = [];

    public IReadOnlyList<AnimatorLayer> Layers => _layers;
    public float Speed { get; set; } = 1;

    /// <summary>Raised when a state with `Marked` set is left or entered, with the state's name.</summary>
    public event Action<string>? MarkedStateLeft, MarkedStateEntered;

    public AnimatorLayer AddLayer(string name)
    {
        _layers.Add(new AnimatorLayer(name));
        return _layers[^1];
    }

    public void SetBool(string name, bool value) => _values[name] = value ? 1 : 0;

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetFloat(string name, float value) => _values[name] = value;

    public float GetFloat(string name, float unset = 0) => _values.GetValueOrDefault(name, unset);

    /// <summary>Sets a trigger, which stays set until a transition uses it.</summary>
    public void SetTrigger(string name) => _triggers.Add(name);

    public string? CurrentState(int layer = 0) => _layers[layer].Current?.Name;

    /// <summary>Jumps to the start of a state.</summary>
    public void Play(string state, int layer = 0) => Change(_layers[layer], _layers[layer].Find(state), 0);

    /// <summary>
    /// Clears all parameters and puts every layer back into its first state, without raising events. For nodes that return to a pool.
    /// </summary>
    public void Reset()
    {
        _values.Clear();
        _triggers.Clear();
        Speed = 1;
        _fadeLeft = 0;
        foreach (var layer in _layers) layer.Enter(layer.States.Count > 0 ? layer.States[0] : null);
        for (var i = 0; i < _rest.Length; i++) _rest[i].ApplyTo(Joints[i]);
    }

    // Runs after all updates, so that the parameters that they set show in the same picture.
    protected override void OnLateUpdate()
    {
        NoteNewJoints();
        for (var i = 0; i < _layers.Count; i++) _layers[i].Advance(this, Clock.Delta * Speed);

        for (var i = 0; i < _rest.Length; i++) _rest[i].ApplyTo(Joints[i]);
        foreach (var layer in _layers) layer.Current?.Clip?.Show(layer.Time);

        _fadeLeft -= Clock.Delta;
        if (_fadeLeft <= 0) return;
        for (var i = 0; i < _rest.Length; i++) Pose.Lerp(Pose.Of(Joints[i]), _fadingFrom[i], _fadeLeft / _fade).ApplyTo(Joints[i]);
    }

    internal bool TakeTrigger(string name) => _triggers.Remove(name);

    internal void Change(AnimatorLayer layer, AnimatorState to, float fadeSeconds)
    {
        var left = layer.Current;
        layer.Enter(to);
        _fade = _fadeLeft = fadeSeconds;
        for (var i = 0; i < _fadingFrom.Length; i++) _fadingFrom[i] = Pose.Of(Joints[i]);
        if (left is { Marked: true }) MarkedStateLeft?.Invoke(left.Name);
        if (to.Marked) MarkedStateEntered?.Invoke(to.Name);
    }

    void NoteNewJoints()
    {
        if (_rest.Length == Joints.Count) return;
        _rest = [.. _rest, .. Joints.Skip(_rest.Length).Select(Pose.Of)];
        _fadingFrom = [.. _rest];
    }
}
