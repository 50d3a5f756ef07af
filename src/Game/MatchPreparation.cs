using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.MatchView;
using Gorvash.Menus;

namespace Gorvash.Game;

/// <summary>
/// Makes what a match needs in the background, in time for the first one. The lobby is there sooner if the cores are left to it at
/// first, and takes less memory without the arenas, which are built once the player looks for a match.
/// </summary>
sealed class MatchPreparation(GameClient client) : Component
{
    /// <summary>The lobby's own pictures come first.</summary>
    const float SecondsToSettle = 1;

    readonly IMessageBus _bus = client.Resolve<IMessageBus>();

    protected override void OnCreated()
    {
        _bus.Subscribe<MatchmakingStartedEvent>(PrepareArenas);
        _bus.Subscribe<OnRecreateRoom>(PrepareArenas);
        StartRoutine(PrepareAfterStart());
    }

    void PrepareArenas(IMessageBusEvent sign) => client.Resolve<StageTemplates>().Prepare();

    IEnumerator<Wait> PrepareAfterStart()
    {
        yield return Wait.Until(() => client.Kernel.CurrentScene?.Id == GameClient.FirstSceneId);
        yield return Wait.Seconds(SecondsToSettle);
        MatchLooks.Prepare();
        var dryRun = DryRun.Begin();

        // Whoever is in a match by then must not feel it.
        yield return Wait.Until(() => dryRun.IsCompleted && LobbyScene.MenusOf(Tree)?.ScreenOnTop is not null);
        DryRun.GiveMemoryBack();
    }
}
