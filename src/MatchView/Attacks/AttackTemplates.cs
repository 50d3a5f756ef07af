using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>Attack visuals by the name that the attack's prototype gives, each with an `AttackViewData` at its root.</summary>
sealed class AttackTemplates : Catalogue<Node>
{
    public AttackTemplates() : base("attack visual", HeroAttacks.Placeholder.Visual)
    {
        foreach (var look in AttackLook.All) Add(look.Id, () => look.Visual().WithSoundOf(look.Id));
        foreach (var look in FoeAttackLooks.All) Add(look.Id, () => look.Visual().WithSoundOf(look.Id));
    }
}

interface IAttackViewDataPoolService
{
    void Initialize();

    void Dispose();

    /// <summary>Takes a visual from its pool, and puts it at the origin of `container`.</summary>
    AttackViewData Spawn(string visualId, Node container);

    /// <summary>Returns a visual to its pool. That of an area first shrinks away where it is.</summary>
    void Despawn(AttackViewData visual);
}

/// <summary>
/// Pools the visuals of attacks, which come and go many times a second.
/// There is one pool for each id, filled before the match and grown on demand.
/// </summary>
sealed class AttackViewDataPoolService(Scene scene, AttackTemplates templates) : IAttackViewDataPoolService
{
    readonly Dictionary<string, InternalPool<AttackViewData>> _pools = [];
    Node _container = null!;

    public void Initialize()
    {
        _container = scene.Add(new Node("AttackPoolsContainer"));
        foreach (var look in AttackLook.All) CreatePool(look.Id, look.Stock);
    }

    public void Dispose()
    {
        foreach (var pool in _pools.Values) pool.Dispose();
        _pools.Clear();
        _container.Destroy();
    }

    public AttackViewData Spawn(string visualId, Node parent)
    {
        if (!_pools.TryGetValue(visualId, out var pool)) pool = CreatePool(visualId, stock: 0);

        var visual = pool.Spawn();
        visual.AttackId = visualId;
        visual.Node.SetParent(parent);
        visual.Node.ResetPose();
        return visual;
    }

    public void Despawn(AttackViewData visual)
    {
        if (!visual.IsArea)
        {
            Return(visual);
            return;
        }

        visual.Node.SetParent(_container, keepWorldPose: true);
        visual.ShrinkAway(Return);
    }

    void Return(AttackViewData visual)
    {
        visual.TryClearParticlesAndTrail();
        if (_pools.TryGetValue(visual.AttackId, out var pool)) pool.Despawn(visual);
        else Log.Error($"Attack {visual.AttackId} not found!! ");
    }

    InternalPool<AttackViewData> CreatePool(string visualId, int stock) =>
        _pools[visualId] = new(templates.Template(visualId), _container.Add(new Node($"{visualId}_Pool")), stock);
}
