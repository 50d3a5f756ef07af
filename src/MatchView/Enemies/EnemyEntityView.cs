using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

public sealed class EnemyEntityView : GameEntityView<EnemyViewData>
{
    /// The prototype's view names the visual.
    public sealed class Factory : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) => frame.Has<Enemy>(entity)
            ? container.Add(EnemyViewData.Create(frame.Get<View>(entity).Name(frame))).Add(new EnemyEntityView())
            : null;
    }
}
