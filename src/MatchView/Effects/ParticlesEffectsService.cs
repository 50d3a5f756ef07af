using System.Numerics;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Spawns effects from pools, by id. A spawned effect stays hidden until its `Play` is called.</summary>
public interface IParticlesEffectsService : IDisposable
{
    void Initialize(IParticlesEffectsEventsListener listener);
    void Tick(float seconds);

    ParticleEffectView Spawn(string id);

    /// <summary>The angles are in degrees.</summary>
    ParticleEffectView SpawnAt(string id, Vector3 position, Vector3 angles = default, Vector3? scale = null);

    /// <summary>Spawns an effect that follows `parent`, and returns to its pool when the parent is gone.</summary>
    ParticleEffectView SpawnAsChild(string id, Node parent);

    void Despawn(ParticleEffectView view);
}

public interface IParticlesEffectsEventsListener
{
    void OnParticleStopped(ParticleEffectView view);
    void OnParticleArrived(ParticleEffectView view);
}

sealed class GameplayParticleEffectEventsListener(IParticlesEffectsService effects) : IParticlesEffectsEventsListener
{
    /// <summary>Raised when a soul has reached its hero, before the soul returns to its pool.</summary>
    public event Action<ParticleEffectView>? Arrived;

    public void OnParticleStopped(ParticleEffectView view) => effects.Despawn(view);

    public void OnParticleArrived(ParticleEffectView view)
    {
        Arrived?.Invoke(view);
        effects.Despawn(view);
    }
}

/// <summary>Keeps all effects under the nodes of their pools. An effect under a hero's node would be destroyed with the hero.</summary>
sealed class ParticlesEffectsService(Scene scene, ParticleEffectSettings settings) : IParticlesEffectsService
{
    readonly Dictionary<string, InternalPool<ParticleEffectView>> _pools = [];
    readonly List<ParticleEffectView> _ticked = [];
    InternalPool<ParticleEffectView>? _defaultPool;
    IParticlesEffectsEventsListener? _listener;
    Node? _container;

    public void Initialize(IParticlesEffectsEventsListener listener)
    {
        Dispose();
        _listener = listener;
        _container = scene.Add(new Node("ParticlePools"));
        foreach (var setup in settings.ParticleSetups)
        {
            if (_pools.ContainsKey(setup.Type))
                Log.Error($"The effect {setup.Type} is in the settings twice. The first is used; remove the other.");
            else if (CreatePool(setup) is { } pool) _pools[setup.Type] = pool;
        }
        _defaultPool = CreatePool(settings.DefaultSetup) ?? CreatePool(new ParticleSetup("Nothing", () => new ParticleEffectView().With()));
    }

    public void Tick(float seconds)
    {
        for (int i = 0; i < _ticked.Count; i++) _ticked[i].Tick(seconds);
    }

    public ParticleEffectView Spawn(string id)
    {
        if (_listener is null) throw new InvalidOperationException($"The effect {id} was asked for while the effects are not initialised.");
        if (!_pools.TryGetValue(id, out var pool)) Log.Error($"Particle {id} not found!! Changed particle for default. CHECK SETTINGS!!!");

        var view = (pool ?? _defaultPool!).Spawn();
        view.Initialize(_listener);
        view.ParticleType = id;
        if (!ParticleUtils.IsSoul(id)) return view;

        view.RegisteredIndex = _ticked.Count;
        _ticked.Add(view);
        return view;
    }

    public ParticleEffectView SpawnAt(string id, Vector3 position, Vector3 angles = default, Vector3? scale = null)
    {
        var view = Spawn(id);
        view.Node.Position = position;
        view.Node.Rotation = Quaternion.CreateFromYawPitchRoll(angles.Y * Sums.Degree, angles.X * Sums.Degree, angles.Z * Sums.Degree);
        view.Node.LocalScale = scale ?? Vector3.One;
        return view;
    }

    public ParticleEffectView SpawnAsChild(string id, Node parent)
    {
        var view = SpawnAt(id, parent.Position).Follow(parent);
        view.Node.Rotation = parent.Rotation;
        return view;
    }

    public void Despawn(ParticleEffectView view)
    {
        if (!view.IsSpawned) return;
        if (!_pools.TryGetValue(view.ParticleType, out var pool))
            Log.Error($"Particle {view.ParticleType} not found!! Despawn at default. CHECK SETTINGS!!!");

        if (view.IsRegistered)
        {
            var last = _ticked[^1];
            _ticked[last.RegisteredIndex = view.RegisteredIndex] = last;
            _ticked.RemoveAt(_ticked.Count - 1);
        }
        view.Dispose();
        (pool ?? _defaultPool!).Despawn(view);
    }

    public void Dispose()
    {
        _container?.Destroy();
        _pools.Clear();
        _ticked.Clear();
        _container = null;
        _defaultPool = null;
        _listener = null;
    }

    InternalPool<ParticleEffectView>? CreatePool(ParticleSetup? setup)
    {
        if (setup?.Prefab is { } prefab)
            return new(() => prefab().WithSoundOf(setup.Type), _container!.Add(new Node(setup.Type + "_Pool")), setup.InitialSize);
        Log.Error(setup is null ? "No setup defined on settings." : "No prefab defined on settings.");
        return null;
    }
}
