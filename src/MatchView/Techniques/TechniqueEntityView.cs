using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>The view of a technique. It has no place of its own, since its effects play on its hero.</summary>
sealed class TechniqueEntityView : GameEntityView<TechniqueViewData>
{
    public sealed class Factory : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container)
        {
            if (!frame.Has<AutoTechnique>(entity) && !frame.Has<DefinitiveTechnique>(entity)) return null;

            var name = frame.Get<View>(entity).Name(frame);
            return container.Add(new Node(name) { HeroAttacks.ViewDataOf(name) }).Add(new TechniqueEntityView());
        }
    }
}
