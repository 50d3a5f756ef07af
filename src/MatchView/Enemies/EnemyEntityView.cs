using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class EnemyEntityView : GameEntityView<EnemyViewData>
{
    NodePool _pool = null!;

    /// The prototype's view names the visual. Foes fall by the hundred, so their views are kept, kind by kind.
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
