namespace Gorvash.Engine.Motion;

/// Plays clips by the states of its layers. In each picture the joints go back to rest, and then each layer poses them in turn.
public sealed class Animator : Component
{
    readonly List<AnimatorLayer> layers = [];
    readonly Dictionary<string, float> values = [];
    readonly HashSet<string> triggers = [];
    Pose[] rest = [], fadingFrom = [];
    float fade, fadeLeft;

    /// The nodes that clips move. Their rest pose is the one that they have when the animator first runs.
    public List<Node> Joints { get; } = [];

    public IReadOnlyList<AnimatorLayer> Layers => layers;
    public float Speed { get; set; } = 1;

    /// With the name of the state.
    public event Action<string>? MarkedStateLeft, MarkedStateEntered;

    public AnimatorLayer AddLayer(string name)
    {
        layers.Add(new AnimatorLayer(name));
        return layers[^1];
    }

    public void SetBool(string name, bool value) => values[name] = value ? 1 : 0;

    public bool GetBool(string name) => GetFloat(name) != 0;

    public void SetFloat(string name, float value) => values[name] = value;

    public float GetFloat(string name, float unset = 0) => values.GetValueOrDefault(name, unset);

    /// It stays set until a transition uses it.
    public void SetTrigger(string name) => triggers.Add(name);

    public void ResetTrigger(string name) => triggers.Remove(name);

    public string? CurrentState(int layer = 0) => layers[layer].Current?.Name;

    /// Jumps to the start of a state.
    public void Play(string state, int layer = 0) => Change(layers[layer], layers[layer].Find(state), 0);

    /// In seconds; 0 if no state has such a clip.
    public float ClipLength(string clipName)
    {
        foreach (var layer in layers)
            for (var i = 0; i < layer.States.Count; i++)
                if (layer.States[i].Clip is { } clip && clip.Name == clipName) return clip.Seconds;
        return 0;
    }

    /// As it was built, without any notice: for a pool.
    public void Reset()
    {
        values.Clear();
        triggers.Clear();
        (Speed, fadeLeft) = (1, 0);
        foreach (var layer in layers) layer.Enter(layer.States.Count > 0 ? layer.States[0] : null);
        for (var i = 0; i < rest.Length; i++) rest[i].ApplyTo(Joints[i]);
    }

    // Late, so that what the updates of this picture have set shows in it.
    protected override void OnLateUpdate()
    {
        NoteNewJoints();
        for (var i = 0; i < layers.Count; i++) layers[i].Advance(this, Clock.Delta * Speed);

        for (var i = 0; i < rest.Length; i++) rest[i].ApplyTo(Joints[i]);
        foreach (var layer in layers) layer.Current?.Clip?.Show(layer.Time);

        fadeLeft -= Clock.Delta;
        if (fadeLeft <= 0) return;
        for (var i = 0; i < rest.Length; i++) Pose.Lerp(Pose.Of(Joints[i]), fadingFrom[i], fadeLeft / fade).ApplyTo(Joints[i]);
    }

    internal bool TakeTrigger(string name) => triggers.Remove(name);

    internal void Change(AnimatorLayer layer, AnimatorState to, float fadeSeconds)
    {
        var left = layer.Current;
        layer.Enter(to);
        fade = fadeLeft = fadeSeconds;
        for (var i = 0; i < fadingFrom.Length; i++) fadingFrom[i] = Pose.Of(Joints[i]);
        if (left is { Marked: true }) MarkedStateLeft?.Invoke(left.Name);
        if (to.Marked) MarkedStateEntered?.Invoke(to.Name);
    }

    void NoteNewJoints()
    {
        if (rest.Length == Joints.Count) return;
        rest = [.. rest, .. Joints.Skip(rest.Length).Select(Pose.Of)];
        fadingFrom = [.. rest];
    }
}
