using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Tells tutorials and dialog scripts what the player does on the screens. A tree has one, for match and menus alike.</summary>
public sealed class UIEventsEmitter : TreeService
{
    /// <summary>
    /// Tutorials try to start at these two. One that starts when a menu opens also hears "X_opened", which comes after it. One that starts
    /// when a menu closes does so a picture later, and misses "X_closed".
    /// </summary>
    public event Action? MenuOpened, MenuClosed;

    /// <summary>"ShopMenu_opened", "ShopMenu_closed", "dailyGift_pressed"</summary>
    public event Action<string>? Emitted;

    public void OnMenuShowFinished(string menuName)
    {
        MenuOpened?.Invoke();
        Emitted?.Invoke(menuName + "_opened");
    }

    public void OnMenuHideFinished(string menuName)
    {
        MenuClosed?.Invoke();
        Emitted?.Invoke(menuName + "_closed");
    }

    public void OnButtonPressed(string buttonName) => SendEvent(buttonName + "_pressed");

    /// <summary>Nothing is kept: an event that nobody waits for is lost.</summary>
    public void SendEvent(string name) => Emitted?.Invoke(name);
}
