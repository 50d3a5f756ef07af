using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.MatchView;
using Gorvash.Menus;

namespace Gorvash.Game;

/// <summary>
/// Prepares in the background what the largest screens and the first match need. It starts after the lobby has opened, so that the lobby
/// has all cores to itself before. The arenas are only built once the player looks for a match, which saves memory in the lobby.
/// </summary>
sealed class MatchPreparation(GameClient client) : Component
{
    /// <summary>Seconds between the opening of the lobby and the preparation, so that the lobby's own pictures are drawn first.</summary>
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

        // A new player's first match comes before the lobby. It needs the dry run, but none of these screens.
        yield return Wait.Until(() => LobbyScene.MenusOf(Tree)?.MainMenu is { IsVisible: true });
        var rehearsal = ScreenRehearsal.Begin();
        yield return Wait.Until(() => rehearsal.IsCompleted);
        yield return Wait.For(LobbyScene.RehearseModels(Tree));

        // Waits until a menu is open, since this halts the game for a moment, which would be felt in a match.
        yield return Wait.Until(() => dryRun.IsCompleted && LobbyScene.MenusOf(Tree)?.ScreenOnTop is not null);
        DryRun.GiveMemoryBack();
    }
}
