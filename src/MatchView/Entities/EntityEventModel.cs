using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// A registered entity with its presenter, and the data that is still needed after the entity is destroyed.
class EntityEventModel<TListener, TViewData>(EntityRef entity, TViewData viewData, TListener listener) where TViewData : Component
{
    public EntityRef EntityRef { get; private set; } = entity;
    public TViewData ViewData => viewData;
    public TListener Listener => listener;
    public Vector3 LastPosition { get; private set; } = viewData.Node.Position;

    /// Empty until the view is first seen active; then it stays.
    public string EntityType { get; private set; } = "";

    /// Its view has come out of a pool again.
    public void StandFor(EntityRef another)
    {
        EntityRef = another;
        EntityType = "";
        LastPosition = viewData.Node.Position;
    }

    public void UpdateCachedValues(SimulationRunner runner)
    {
        if (!viewData.IsAlive() || !viewData.Node.ActiveInTree) return;

        if (EntityType == "") EntityType = runner.GetEntityType(EntityRef);
        LastPosition = viewData.Node.Position;
        UpdateCachedValuesInternal();
    }

    protected virtual void UpdateCachedValuesInternal() { }
}
