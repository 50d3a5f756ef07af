using Gorvash.Client;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// Tells the tutorial, if there is one, of each trigger area that a hero enters. The areas themselves are not to be seen.
sealed class TriggerAreaEventsService(SimulationRunner runner, IGameplayTutorialService? tutorial = null) : IEntityEventsService
{
    public void Initialize() => runner.Subscribe<EventTriggerAreaTriggered>(this, entered => tutorial?.SendEvent(entered.triggerEvent));

    public void Dispose() => runner.Unsubscribe(this);
}
