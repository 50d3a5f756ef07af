namespace Gorvash.Lockstep;

/// <summary>
/// Raised when a component was added. If its entity is created from a prototype, all other components are there too by then.
/// </summary>
public interface ISignalOnComponentAdded<T> : ISignal where T : unmanaged, IComponent
{
    void OnAdded(Frame frame, EntityRef entity, ref T component);
}

public interface ISignalOnEntityPrototypeMaterialized : ISignal
{
    void OnEntityPrototypeMaterialized(Frame frame, EntityRef entity, AssetRef<EntityPrototype> prototype);
}

public interface ISignalOnMapChanged : ISignal
{
    void OnMapChanged(Frame frame, AssetRef<Map> previous);
}

public interface ISignalOnPlayerConnected : ISignal
{
    void OnPlayerConnected(Frame frame, PlayerRef player);
}

public interface ISignalOnPlayerDisconnected : ISignal
{
    void OnPlayerDisconnected(Frame frame, PlayerRef player);
}

public interface ISignalOnPlayerDataSet : ISignal
{
    void OnPlayerDataSet(Frame frame, PlayerRef player);
}

/// <summary>Raises the signals for players who have connected or disconnected. They come at this system's place in the tick.</summary>
public sealed class PresenceSystem : SystemBase
{
    public override void Tick(Frame frame) => frame.UpdatePresence();
}
