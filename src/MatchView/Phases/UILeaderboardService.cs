using Gorvash.Client;

namespace Gorvash.MatchView;

/// <summary>Leaves the match when the player goes on from the ranking.</summary>
sealed class UILeaderboardService(Lazy<GameplayUISystem> hud, IGameplaySceneLoader sceneLoader, IMatchMachine[] machines)
    : IUILeaderboardService
{
    public void BackToMain()
    {
        hud.Value.LeaderboardMenu.Hide();
        foreach (var machine in machines) machine.Exit();
        sceneLoader.UnloadGameplayScene();
    }
}
