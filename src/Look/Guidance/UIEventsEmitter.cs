using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>Tells tutorials and dialog scripts what the player does on the screens. A tree has one, for match and menus alike.</summary>
public sealed class UIEventsEmitter : TreeService
{
    /// <summary>
    /// Tutorials try to start on these two events. One that starts when a menu opens also receives "X_opened", which is emitted afterwards.
    /// One that starts when a menu closes does so a picture later, and misses "X_closed".
    /// </summary>
    public event Action? MenuOpened, MenuClosed;

    /// <summary>Raised with the event's name, such as "ShopMenu_opened", "ShopMenu_closed" or "dailyGift_pressed".</summary>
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

    /// <summary>Emits an event. Events aren't stored: one that no script waits for is lost.</summary>
    public void SendEvent(string name) => Emitted?.Invoke(name);
}
