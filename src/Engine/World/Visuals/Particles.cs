using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>Plays several emitters together, drawn in their order. Raises `Finished` once the last particle is gone.</summary>
public sealed class Particles(params Emitter[] emitters) : Visual
{
    /// <summary>Seconds that `FadeOut` takes.</summary>
    const float FadeTime = 0.25f;

    [Inject] readonly Random _chance = null!;
    readonly Swarm[] _swarms = [.. emitters.Select(emitter => new Swarm(emitter))];
    float _time;

    /// <summary>How much of the particles can still be seen: 1, or less while they fade out.</summary>
    float _strength;
    bool _emitting;

    public event Action? Finished;

    /// <summary>Starts afresh whenever it is enabled.</summary>
    public bool PlaysAtOnce { get; init; }

    /// <summary>Whether the effect never ends by itself.</summary>
    public bool IsEndless { get; } = emitters.Any(emitter =>
        float.IsInfinity(emitter.Life.High) || (emitter.Rate > 0 && float.IsInfinity(emitter.Duration)));

    public bool IsPlaying { get; private set; }

    /// <summary>True from `FadeOut` until it plays again.</summary>
    public bool IsFading { get; private set; }

    public int Count
    {
        get
        {
            int count = 0;
            foreach (var swarm in _swarms) count += swarm.Count;
            return count;
        }
    }

    public void Play()
    {
        _time = 0;
        _strength = 1;
        IsFading = false;
        _emitting = true;
        IsPlaying = true;
        foreach (var swarm in _swarms) swarm.Rewind();
    }

    /// <summary>Stops creating particles. Those that exist stay until their life ends.</summary>
    public void Stop() => _emitting = false;

    /// <summary>Stops creating particles, and lets those that exist fade away, however long they would live.</summary>
    public void FadeOut()
    {
        Stop();
        IsFading = true;
    }

    /// <summary>Removes all particles at once, without raising `Finished`.</summary>
    public void Clear()
    {
        _emitting = IsPlaying = false;
        foreach (var swarm in _swarms) swarm.Clear();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysAtOnce) Play();
    }

    protected override void OnDisabled() => Clear();

    protected override void OnLateUpdate()
    {
        if (!IsPlaying) return;

        bool busy = false;
        _time += Clock.Delta;
        if (IsFading && (_strength -= Clock.Delta / FadeTime) <= 0)
            foreach (var swarm in _swarms) swarm.Clear();
        foreach (var swarm in _swarms)
        {
            swarm.Fly(Clock.Delta);
            if (_emitting) busy |= swarm.Emit(_time, Node, Size, _chance);
            busy |= swarm.Count > 0;
        }
        if (busy) return;

        _emitting = IsPlaying = false;
        Finished?.Invoke();
    }

    public override void Draw(Sketch sketch)
    {
        if (!IsPlaying) return;
        Vector3 at = Node.Position;
        float size = Size;
        foreach (var swarm in _swarms) swarm.Draw(sketch, at, size, _strength);
    }
}
