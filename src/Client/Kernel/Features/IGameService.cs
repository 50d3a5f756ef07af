namespace Gorvash.Client.Kernel;

/// A service that needs a signed-in player. Register it as this, and `GameSystem` starts, ticks and stops it in its feature's turn.
/// A restart stops it and starts the same object again.
public interface IGameService
{
    /// Services of one feature are started and ticked in the order of their registration, and stopped the other way round.
    GameFeature Feature { get; }

    void Initialize();

    /// Only for the features that `GameSystem` lists as ticked.
    void Tick(float deltaTime) { }

    void Dispose();
}
