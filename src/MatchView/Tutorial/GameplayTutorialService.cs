using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Connects the match's view with the tutorials.</summary>
public interface IGameplayTutorialService
{
    const string ShopRefreshed = "ON_SHOP_REFRESHED", ShopClosed = "ON_SHOP_CLOSED";
    const string GameOver = "TUTORIAL_GAME_OVER", SettedName = "TUTORIAL_SETTED_NAME";
    const string DefinitiveUsed = "DefinitiveReady_pressed";
    const string SceneLoaded = "FINISHED_LOADING_TUTORIAL_SCENE", PageLeft = "TUTORIAL_HIDE_GAME_FEATURE";
    const string DoorOpened = "TUTORIAL_DOOR_OPENED", RankingLeft = "TUTORIAL_RANKING_LEFT";

    bool IsTutorialRunning { get; }

    /// <summary>Sends an event to the dialog script, which may be waiting for it.</summary>
    void SendEvent(string name);

    void SendWhileRunning(string name)
    {
        if (IsTutorialRunning) SendEvent(name);
    }
}

/// <summary>Sends events to the tutorials, which live in the lobby's scene. `state` is null in a quick match, which has none.</summary>
sealed class GameplayTutorialService(UIEventsEmitter events, ITutorialState? state = null) : IGameplayTutorialService
{
    public bool IsTutorialRunning => state is { IsTutorialRunning: true };

    public void SendEvent(string name)
    {
        Log.Info("#Tutorial# Send event: " + name);
        events.SendEvent(name);
    }
}
