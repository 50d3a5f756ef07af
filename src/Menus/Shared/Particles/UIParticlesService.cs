namespace Gorvash.Menus;

/// <summary>Plays effects over all menus, and keeps finished ones to use them again.</summary>
sealed class UIParticlesService(GorvashUISystem uiSystem)
{
    const int AboveTheMenus = 10;

    readonly Dictionary<string, NodePool> _pools = [];

    public Node Container => field ??= uiSystem.UIContainer.Add(new Node("Particles") { new Canvas(layer: AboveTheMenus) });

    /// <summary>Starts an effect in the middle of `source`. It goes back to its pool when it ends. Null if the type is unknown.</summary>
    public UIParticles? Play(string type, Node source)
    {
        if (!UIParticlesEffects.All.TryGetValue(type, out var emitters))
        {
            Log.Error($"Pool for UIParticleEffectView type {type} could not be found.");
            return null;
        }
        if (!_pools.TryGetValue(type, out var pool)) _pools[type] = pool = new NodePool(() => Template(type, emitters), Container);

        var effect = pool.Spawn(Container).Require<UIParticles>();
        effect.Node.MovePivotTo(source.Rect.InWindow.Centre);
        effect.Play();
        return effect;
    }

    public void Despawn(UIParticles effect) => _pools[effect.Node.Name].Despawn(effect.Node);

    Node Template(string type, UIEmitter[] emitters)
    {
        var effect = new UIParticles(emitters);
        effect.Finished += () => Despawn(effect);
        return new Node(type, Place.Centre(0, 0)) { effect };
    }
}
