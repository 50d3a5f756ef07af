using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Client.MatchView;

/// The root of an effect. It is free in its pool, then spawned, then playing, until it ends or is stopped.
public class ParticleEffectView : Component
{
    readonly FollowTarget follower = new();
    Particles? particles;
    IParticlesEffectsEventsListener? listener;

    /// The id it was last spawned for.
    public string ParticleType { get; internal set; } = "";

    /// Its place among the effects that are ticked, or -1.
    public int RegisteredIndex { get; internal set; } = -1;

    public bool IsRegistered => RegisteredIndex >= 0;
    public bool IsSpawned => listener is not null && !IsGone;
    public bool IsPlaying => IsSpawned && Node.Active;

    /// An effect that has ended may be playing again already, on somebody else.
    public bool IsPlayingOn(Node target) => IsPlaying && follower.Target == target;

    /// The template of an effect that is shown by this view.
    public Node With(params Emitter[] emitters)
    {
        particles = new Particles(emitters);
        particles.Finished += Stop;
        return new Node("Effect") { this, follower, particles };
    }

    /// Until it goes back to its pool, which it does at the latest when the target is gone.
    public ParticleEffectView Follow(Node? target)
    {
        follower.SetTarget(target);
        return this;
    }

    public void Play()
    {
        if (!IsSpawned) return;
        Node.Active = true;
        particles?.Play();
        PlayInternal();
    }

    /// Does nothing if it is back in its pool already.
    public void Stop()
    {
        if (IsSpawned) listener!.OnParticleStopped(this);
    }

    public virtual void Tick(float seconds) { }

    internal void Initialize(IParticlesEffectsEventsListener to)
    {
        Node.Active = false;
        Node.ResetPose();
        (listener, RegisteredIndex) = (to, -1);
    }

    internal void Dispose()
    {
        (listener, RegisteredIndex) = (null, -1);
        follower.SetTarget(null);
        Node.Active = false;
        DisposeInternal();
    }

    protected void OnParticleArrived() => listener?.OnParticleArrived(this);

    protected virtual void PlayInternal() { }

    protected virtual void DisposeInternal() { }

    protected override void OnLateUpdate()
    {
        if (follower.Target is { IsGone: true }) Stop();
    }
}
