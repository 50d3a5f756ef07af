using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The root of an effect. It is free in its pool, then spawned, then playing, until it ends or is stopped.</summary>
public class ParticleEffectView : Component
{
    [Inject] readonly SimulationRunner _runner = null!;

    readonly FollowTarget _follower = new();
    Particles? _particles;
    IParticlesEffectsEventsListener? _listener;

    /// <summary>The id it was last spawned for.</summary>
    public string ParticleType { get; internal set; } = "";

    /// <summary>Index in the service's list of ticked effects, or -1 if it isn't in the list.</summary>
    public int RegisteredIndex { get; internal set; } = -1;

    public bool IsRegistered => RegisteredIndex >= 0;
    public bool IsSpawned => _listener is not null && !IsGone;
    public bool IsPlaying => IsSpawned && Node.Active;

    /// <summary>Whether the effect is playing on `target`. After it has ended there, it may have been reused for another target.</summary>
    public bool IsPlayingOn(Node target) => IsPlaying && _follower.Target == target;

    /// <summary>Builds the node of an effect with this view at its root.</summary>
    public Node With(params Emitter[] emitters)
    {
        _particles = new Particles(emitters);
        _particles.Finished += Stop;
        return new Node("Effect") { this, _follower, _particles };
    }

    /// <summary>
    /// Makes the effect follow `target` until it returns to its pool. It is stopped when the target is gone, unless it is fading out.
    /// </summary>
    public ParticleEffectView Follow(Node? target)
    {
        _follower.SetTarget(target);
        return this;
    }

    /// <summary>
    /// Shows the effect. While the match catches up, only lasting effects are shown. The short ones of all the missed time would come at
    /// once, and hide the arena.
    /// </summary>
    public void Play()
    {
        if (!IsSpawned) return;
        if (_runner.IsCatchingUp && _particles is { IsEndless: false })
        {
            Stop();
            return;
        }

        Node.Active = true;
        _particles?.Play();
        PlayInternal();
    }

    /// <summary>Stops the effect and returns it to its pool. Does nothing if it is already there.</summary>
    public void Stop()
    {
        if (IsSpawned) _listener!.OnParticleStopped(this);
    }

    /// <summary>Lets the effect fade away, and then returns it to its pool. For effects that would never end by themselves.</summary>
    public void FadeOut()
    {
        if (IsPlaying) _particles?.FadeOut();
    }

    public virtual void Tick(float seconds) { }

    internal void Initialize(IParticlesEffectsEventsListener to)
    {
        Node.Active = false;
        Node.ResetPose();
        _listener = to;
        RegisteredIndex = -1;
    }

    internal void Dispose()
    {
        _listener = null;
        RegisteredIndex = -1;
        _follower.SetTarget(null);
        Node.Active = false;
        DisposeInternal();
    }

    protected void OnParticleArrived() => _listener?.OnParticleArrived(this);

    protected virtual void PlayInternal() { }

    protected virtual void DisposeInternal() { }

    protected override void OnLateUpdate()
    {
        if (_follower.Target is { IsGone: true } && _particles is not { IsFading: true }) Stop();
    }
}
