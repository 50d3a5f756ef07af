using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class GameplayMatchViewData(GamePlayHeader header) : Component
{
    public GamePlayHeader Header => header;
}

/// <summary>The view of the match itself, which is the entity with the match's timer. All there is to see of it is the HUD.</summary>
sealed class GameplayMatchEntityView : GameEntityView<GameplayMatchViewData>
{
    public sealed class Factory(GameplayUISystem hud) : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) => frame.Has<MatchTimer>(entity)
            ? container.Add(new Node("Match") { new GameplayMatchViewData(hud.Header) }).Add(new GameplayMatchEntityView())
            : null;
    }
}
