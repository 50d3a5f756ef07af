using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.MatchView;

public interface IAttackViewDataPoolService
{
    void Initialize();

    void Dispose();

    /// The visual of that id, under the container and at its origin.
    AttackViewData Spawn(string visualId, Node container);

    void Despawn(AttackViewData visual);
}

/// Attacks come and go many times a second, so their visuals are kept: one pool for each id, grown on demand.
public sealed class AttackViewDataPoolService(Scene scene, AttackTemplates templates) : IAttackViewDataPoolService
{
    readonly Dictionary<string, InternalPool<AttackViewData>> pools = [];
    Node container = null!;

    public void Initialize() => container = scene.Add(new Node("AttackPoolsContainer"));

    public void Dispose()
    {
        foreach (var pool in pools.Values) pool.Dispose();
        pools.Clear();
        container.Destroy();
    }

    public AttackViewData Spawn(string visualId, Node parent)
    {
        if (!pools.TryGetValue(visualId, out var pool))
            pools[visualId] = pool = new(templates.Template(visualId), container.Add(new Node($"{visualId}_Pool")));

        var visual = pool.Spawn();
        visual.AttackId = visualId;
        visual.Node.SetParent(parent);
        visual.Node.ResetPose();
        return visual;
    }

    public void Despawn(AttackViewData visual)
    {
        visual.TryClearParticlesAndTrail();
        if (pools.TryGetValue(visual.AttackId, out var pool)) pool.Despawn(visual);
        else Log.Error($"Attack {visual.AttackId} not found!! ");
    }
}
