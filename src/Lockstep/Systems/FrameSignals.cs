namespace Gorvash.Lockstep;

/// <summary>For an entity made from a prototype, this comes when all its components are there.</summary>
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

/// <summary>Tells the rules, at its place in the tick, which players came and which left.</summary>
public sealed class PresenceSystem : SystemBase
{
    public override void Tick(Frame frame) => frame.UpdatePresence();
}
