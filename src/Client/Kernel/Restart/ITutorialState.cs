namespace Gorvash.Client.Kernel;

public interface ITutorialState
{
    /// Somebody who reads a tutorial is not idle.
    bool IsTutorialRunning { get; }
}
