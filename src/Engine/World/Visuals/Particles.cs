namespace Gorvash.Engine.World;

/// Plays its emitters together, drawn in their order, and says once when the last particle is gone.
public sealed class Particles(params Emitter[] emitters) : Visual
{
    readonly Swarm[] swarms = [.. emitters.Select(emitter => new Swarm(emitter))];
    float time;
    bool emitting;

    public event Action? Finished;

    /// Starts afresh whenever it is enabled.
    public bool PlaysAtOnce { get; init; }

    public bool IsPlaying { get; private set; }

    public int Count
    {
        get
        {
            int count = 0;
            foreach (var swarm in swarms) count += swarm.Count;
            return count;
        }
    }

    public void Play()
    {
        (time, emitting, IsPlaying) = (0, true, true);
        foreach (var swarm in swarms) swarm.Rewind();
    }

    /// No more are born; those that live play out.
    public void Stop() => emitting = false;

    /// Ends it now, without the notice.
    public void Clear()
    {
        emitting = IsPlaying = false;
        foreach (var swarm in swarms) swarm.Clear();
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
        var frame = Frame();
        time += Clock.Delta;
        foreach (var swarm in swarms)
        {
            swarm.Fly(Clock.Delta);
            if (emitting) busy |= swarm.Emit(time, frame);
            busy |= swarm.Count > 0;
        }
        if (busy) return;

        emitting = IsPlaying = false;
        Finished?.Invoke();
    }

    public override void Draw(Sketch sketch)
    {
        if (!IsPlaying) return;
        var frame = Frame();
        foreach (var swarm in swarms) swarm.Draw(sketch, frame);
    }

    Swarm.Frame Frame()
    {
        var ahead = Node.Forward;
        return new Swarm.Frame(Node.Position, MathF.Atan2(ahead.X, ahead.Z), Size);
    }
}
