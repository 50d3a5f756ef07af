namespace Gorvash.Lockstep;

/// <summary>A plain struct without padding that an entity can carry.</summary>
public interface IComponent;

/// <summary>A component that at most one entity of a frame carries.</summary>
public interface ISingleton : IComponent;

/// <summary>For components that allocate their collections when they are added.</summary>
public interface IOnAdded
{
    void OnAdded(Frame frame, EntityRef entity);
}

/// <summary>
/// For components that free their collections when they are removed. If the entity is being destroyed, it
/// no longer exists at that moment.
/// </summary>
public interface IOnRemoved
{
    void OnRemoved(Frame frame, EntityRef entity);
}
