namespace Gorvash.Lockstep;

/// A plain struct without padding that an entity can carry.
public interface IComponent;

/// A component that at most one entity of a frame carries.
public interface ISingleton : IComponent;

/// For components that allocate their collections when they are added.
public interface IOnAdded
{
    void OnAdded(Frame frame, EntityRef entity);
}

/// For components that free their collections when they are removed. If the entity is being destroyed, it is gone by then.
public interface IOnRemoved
{
    void OnRemoved(Frame frame, EntityRef entity);
}
