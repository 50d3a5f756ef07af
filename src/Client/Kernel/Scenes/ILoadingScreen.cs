namespace Gorvash.Client.Kernel;

/// What the kernel needs of a screen that covers a change of scene.
public interface ILoadingScreen
{
    bool IsVisible { get; }

    float Progress { set; }

    /// Calls the kernel's `MarksLoadingScreenAsShown` once it covers everything.
    void Show();

    void Hide();
}
