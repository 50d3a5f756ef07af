/*
 * Lends effect views by id from one pool per configured type, and takes them back. Initialize
 * builds the pools under one container node, Spawn hands a view out and Despawn returns it. A view
 * whose id is a soul also enters the list that Tick runs through, and keeps its own index there so
 * that Despawn can remove it without a search. Spawn throws before Initialize and after Dispose.
 */
using System.Numerics;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Client.MatchView;

/// Effects never leave their pool's node: one that hung under a hero would be destroyed with it.
public sealed class ParticlesEffectsService(Scene scene, ParticleEffectSettings settings) : IParticlesEffectsService
{
    readonly Dictionary<string, InternalPool<ParticleEffectView>> pools = [];
    readonly List<ParticleEffectView> ticked = [];
    InternalPool<ParticleEffectView>? defaultPool;
    IParticlesEffectsEventsListener? listener;
    Node? container;

    public void Initialize(IParticlesEffectsEventsListener listener)
    {
        // Comes first because it clears the listener; it also lets a second Initialize start from
        // empty pools.
        Dispose();
        this.listener = listener;
        container = scene.Add(new Node("ParticlePools"));
        foreach (var setup in settings.ParticleSetups)
        {
            if (pools.ContainsKey(setup.Type))
                Log.Error($"The effect {setup.Type} is in the settings twice. The first is used; remove the other.");
            else if (CreatePool(setup) is { } pool) pools[setup.Type] = pool;
        }
        // The empty effect is the last resort, so that the default pool exists whatever the
        // settings lack.
        defaultPool = CreatePool(settings.DefaultSetup) ?? CreatePool(new ParticleSetup("Nothing", () => new ParticleEffectView().With()));
    }

    public void Tick(float seconds)
    {
        // The count is read at each step, so the list may change length during a tick.
        for (int i = 0; i < ticked.Count; i++) ticked[i].Tick(seconds);
    }

    public ParticleEffectView Spawn(string id)
    {
        if (listener is null) throw new InvalidOperationException($"The effect {id} was asked for while the effects are not initialised.");
        if (!pools.TryGetValue(id, out var pool)) Log.Error($"Particle {id} not found!! Changed particle for default. CHECK SETTINGS!!!");

        var view = (pool ?? defaultPool!).Spawn();
        view.Initialize(listener);
        // Keeps even an unknown id, so that Despawn misses the same lookup and returns the view to
        // the default pool.
        view.ParticleType = id;
        if (!ParticleUtils.IsSoul(id)) return view;

        view.RegisteredIndex = ticked.Count;
        ticked.Add(view);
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
        // A view that is back already has no listener, and must not enter its pool twice.
        if (!view.IsSpawned) return;
        if (!pools.TryGetValue(view.ParticleType, out var pool))
            Log.Error($"Particle {view.ParticleType} not found!! Despawn at default. CHECK SETTINGS!!!");

        if (view.IsRegistered)
        {
            var last = ticked[^1];
            // The last view fills the gap: of three, removing index 0 moves index 2 to 0, then the
            // end is cut off. Removing the last one just writes it over itself.
            ticked[last.RegisteredIndex = view.RegisteredIndex] = last;
            ticked.RemoveAt(ticked.Count - 1);
        }
        // Resets the index to -1, so it has to follow the removal from the list.
        view.Dispose();
        (pool ?? defaultPool!).Despawn(view);
    }

    public void Dispose()
    {
        container?.Destroy();
        pools.Clear();
        ticked.Clear();
        (container, defaultPool, listener) = (null, null, null);
    }

    InternalPool<ParticleEffectView>? CreatePool(ParticleSetup? setup)
    {
        if (setup?.Prefab is { } prefab) return new(prefab, container!.Add(new Node(setup.Type + "_Pool")), setup.InitialSize);
        Log.Error(setup is null ? "No setup defined on settings." : "No prefab defined on settings.");
        return null;
    }
}
