namespace Gorvash.MatchView;

/// What the match's view asks and tells the tutorials.
public interface IGameplayTutorialService
{
    const string ShopRefreshed = "ON_SHOP_REFRESHED", ShopClosed = "ON_SHOP_CLOSED";
    const string GameOver = "TUTORIAL_GAME_OVER", SettedName = "TUTORIAL_SETTED_NAME";
    const string DefinitiveUsed = "DefinitiveReady_pressed";

    bool IsTutorialRunning { get; }

    /// To the dialog script, which may be waiting for it.
    void SendEvent(string name);

    void SendWhileRunning(string name)
    {
        if (IsTutorialRunning) SendEvent(name);
    }
}
