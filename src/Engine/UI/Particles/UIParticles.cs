using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>Plays particle emitters together, drawn in the given order. Raises `Finished` when the last particle is gone.</summary>
public sealed class UIParticles(params UIEmitter[] emitters) : Graphic
{
    [Inject] readonly SpriteBook _pictures = null!;
    [Inject] readonly Random _chance = null!;

    readonly UISwarm[] _swarms = [.. emitters.Select(emitter => new UISwarm(emitter))];
    float _time;
    bool _emitting;

    public event Action? Finished;

    /// <summary>Whether the particles start anew each time the component is enabled.</summary>
    public bool PlaysAtOnce { get; init; }

    public bool IsPlaying { get; private set; }

    public int Count => _swarms.Sum(swarm => swarm.Count);

    internal override float Reach => Scaler.Reference.X;

    public void Play()
    {
        _time = 0;
        _emitting = true;
        IsPlaying = true;
        foreach (var swarm in _swarms) swarm.Rewind();
    }

    /// <summary>Stops emitting. The particles that are there live on to their end.</summary>
    public void Stop() => _emitting = false;

    /// <summary>Removes all particles at once, without raising `Finished`.</summary>
    public void Clear()
    {
        _emitting = false;
        IsPlaying = false;
        foreach (var swarm in _swarms) swarm.Clear();
    }

    protected override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected override void OnLateUpdate()
    {
        if (!IsPlaying) return;

        // Screens go on while a tutorial stops the game's time.
        var seconds = MathF.Min(Clock.RealDelta, Clock.LongestDelta);
        var busy = false;
        _time += seconds;
        foreach (var swarm in _swarms)
        {
            swarm.Fly(seconds);
            if (_emitting) busy |= swarm.Emit(_time, Node.Rect, _chance);
            busy |= swarm.Count > 0;
        }
        if (busy) return;

        Clear();
        Finished?.Invoke();
    }

    protected override void OnDisabled() => Clear();

    internal override void Draw(DrawList list, Box area)
    {
        if (!IsPlaying || !Matrix3x2.Invert(Node.Rect.ToWindow, out var fromWindow)) return;
        foreach (var swarm in _swarms) swarm.Draw(list, _pictures, fromWindow, Colour);
    }
}
