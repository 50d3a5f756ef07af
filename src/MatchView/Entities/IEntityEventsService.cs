using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// The presenter of one entity.
interface IEntityEventsListener
{
    void OnInitialized(EntityRef entity);

    /// The entity has been unregistered.
    void OnDisposed();
}

/// What the scene's root sees of a kind of entity.
interface IEntityEventsService
{
    void Initialize();

    void Dispose();
}

/// What the entity views see of their kind.
interface IEntityEventsService<in TViewData> : IEntityEventsService where TViewData : Component
{
    void RegisterEntity(EntityRef entity, TViewData viewData);

    void UnregisterEntity(EntityRef entity);
}
