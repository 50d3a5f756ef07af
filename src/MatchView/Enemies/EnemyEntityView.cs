using System.Numerics;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class EnemyEntityView : GameEntityView<EnemyViewData>
{
    NodePool _pool = null!;

    public override float TargetIndicatorScale => Node.Require<EnemyViewData>().TargetIndicatorScale;

    /// <summary>Creates foes' views. The prototype's `View` names the visual. Views are pooled, since foes fall by the hundred.</summary>
    public sealed class Factory : IEntityViewFactory
    {
        readonly Dictionary<string, NodePool> _pools = [];

        public GameEntityView? Create(Frame frame, EntityRef entity, Node container)
        {
            if (!frame.Has<Enemy>(entity)) return null;

            var kind = frame.Get<View>(entity).Name(frame);
            if (!_pools.TryGetValue(kind, out var pool)) _pools[kind] = pool = NewPool(kind, container);

            var view = pool.Spawn(container).Require<EnemyEntityView>();
            view._pool = pool;
            return view;
        }

        public void Destroy(GameEntityView view) => ((EnemyEntityView)view)._pool.Despawn(view.Node);

        static NodePool NewPool(string kind, Node container) =>
            new(() => EnemyViewData.Create(kind).Add(new EnemyEntityView()).Node, container.Add(new Node($"Idle{kind}")));
    }
}

/// <summary>The root of a foe's view. It creates the visual that `skinSuffix` names, and gives access to the visual's parts.</summary>
sealed class EnemyViewData(string skinSuffix) : Component
{
    [Inject] readonly EnemyTemplates _visuals = null!;
    EnemyVisualData? _visual;

    public float TargetIndicatorScale { get; init; } = 1.03f;
    public EntityHighlightEffect EntityHighlightEffect { get; } = new();

    public Vector2 TopWidgetOffset => Visual.TopWidgetOffset;
    public EnemyAnimations EnemyAnimations => Visual.EnemyAnimations;
    public EntityShaker EntityShaker => Visual.EntityShaker;
    public Node Shield => Visual.Shield;
    public string DeathParticles => Visual.DeathParticles;
    public Node ParticlesSpawnPosition => _visual?.ParticlesSpawnPosition ?? Node;

    EnemyVisualData Visual => _visual ?? throw new InvalidOperationException($"'{Node.Path}' has no visual yet. Call Initialize first.");

    public static Node Create(string skinSuffix)
    {
        var data = new EnemyViewData(skinSuffix);
        return new Node("Enemy") { data, data.EntityHighlightEffect };
    }

    public void Initialize()
    {
        _visual ??= Node.Add(_visuals.Make(skinSuffix)).Require<EnemyVisualData>();
        EntityHighlightEffect.LoadRenderers();
        EntityHighlightEffect.HighlightDeactivate();
        EntityShaker.ResetRotation();
    }
}

/// <summary>The root of a foe's visual.</summary>
sealed class EnemyVisualData : Component
{
    /// <summary>Offset on screen from the foe's feet to the widgets above it, in layout units.</summary>
    public required Vector2 TopWidgetOffset { get; init; }
    public required EnemyAnimations EnemyAnimations { get; init; }
    public required EntityShaker EntityShaker { get; init; }
    public required Node ParticlesSpawnPosition { get; init; }

    /// <summary>The node that is shown while the foe has a shield.</summary>
    public required Node Shield { get; init; }

    /// <summary>Id of the death effect of this kind of foe. It plays together with the one that all foes share.</summary>
    public required string DeathParticles { get; init; }
}

sealed class EnemyAnimations(FoePuppet puppet) : Component
{
    public void Attack() => puppet.Attack();

    public void Touch() => puppet.Touch();

    public void Hit() => puppet.Flinch();

    public void Freeze() => puppet.Animator.Speed = 0;

    public void Unfreeze() => puppet.Animator.Speed = 1;
}
