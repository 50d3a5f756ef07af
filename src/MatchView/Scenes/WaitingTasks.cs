using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// A step that looks at the match in each picture until it finds what it waits for, however long that takes.
abstract class TaskWaitForMatch : Task
{
    [Inject] protected readonly SimulationRunner Runner = null!;

    protected abstract bool IsThere { get; }

    protected override void DoStart() => StartRoutine(Watch());

    IEnumerator<Wait> Watch()
    {
        yield return Wait.Until(() => Runner.IsSimRunning && IsThere);
        Complete();
    }
}

sealed class TaskWaitSimStarted : TaskWaitForMatch
{
    protected override bool IsThere => Runner.Game.LocalPlayers.Count > 0;
}

sealed class TaskWaitCharacterCreated : TaskWaitForMatch
{
    protected override bool IsThere => Runner.GetOwnCharacterEntityRef().IsValid;
}

sealed class TaskWaitBotsInstantiated : TaskWaitForMatch
{
    [Inject] readonly IGameplayBotsService _bots = null!;

    protected override bool IsThere => !_bots.NeedBots
        || Enumerable.Range(_bots.FirstBotIndex, _bots.BotsAmount).All(bot => Runner.GetBotCharacterEntityRef(bot).IsValid)
        || Runner.CurrentVerifiedFrame.Global.ExpectedPlayerCount == Runner.CurrentVerifiedFrame.Global.ReadyPlayersNumber;
}
