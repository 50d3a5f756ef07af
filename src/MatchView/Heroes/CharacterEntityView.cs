using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

public sealed class CharacterEntityView : GameEntityView<CharacterViewData>
{
    /// A hero is shown once it is confirmed, since its name and skin are read from the verified frame.
    public sealed class Factory(SimulationRunner runner) : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.Has<Character>(entity) && runner.CurrentVerifiedFrame.Has<Character>(entity)
                ? container.Add(CharacterViewData.Create()).Add(new CharacterEntityView())
                : null;
    }
}
