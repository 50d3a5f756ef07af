using Gorvash.Sim;

namespace Gorvash.MatchView;

interface IGameplayMatchEventsListener : IEntityEventsListener
{
    void OnStartPhasePreShop(ushort phase);
    void OnStartPhaseShopOpen();
    void OnStartPhasePostShop(ushort phase);
    void OnStartGameplay();
    void OnPlayerDefeated(string defeated);
    void OnPlayerDefeated(string defeated, string killer);
    void OnGameOver(PlayerInfoOnGameOver playerInfo);
    void OnUpdate();
    void OnInitTutorial();
    void OnTutorialShopStartTimer();
    void OnTutorialStartLastPhase();
}
