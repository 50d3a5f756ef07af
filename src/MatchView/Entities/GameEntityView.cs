using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>Shows one entity of the match, and moves its node to where the entity is.</summary>
public abstract class GameEntityView : Component
{
    [Inject] protected readonly SimulationRunner Runner = null!;

    Glide _glide;

    public EntityRef EntityRef { get; private set; }

    /// <summary>The entity's prototype. After a correction, the same `EntityRef` may belong to something with another prototype.</summary>
    internal AssetRef<EntityPrototype> Prototype { get; private set; }

    /// <summary>Whether the view stays until the entity's end is confirmed, since a predicted death may turn out to be wrong.</summary>
    public virtual bool OutlivesPrediction => true;

    /// <summary>Scales the mark around this entity when it is the player's target. At 1, the mark fits the entity's collider.</summary>
    public virtual float TargetIndicatorScale => 1;

    /// <summary>Registers with the events service of its kind.</summary>
    protected abstract void Initialize();

    /// <summary>Called when the entity is gone, before the view is destroyed or returned to a pool.</summary>
    protected abstract void Dispose();

    internal void Bind(EntityRef entity, View view, in Transform2D transform)
    {
        EntityRef = entity;
        Prototype = view.Prototype;
        _glide = default;
        Stand(Footing.Of(transform));
        Initialize();
    }

    internal void Release() => Dispose();

    internal bool IsIn(Frame frame) => frame.TryGet<View>(EntityRef, out var view) && view.Value.Prototype == Prototype;

    internal void Follow(Session game, bool corrected, float seconds)
    {
        if (!IsIn(game.Predicted) || !game.Predicted.TryGet<Transform2D>(EntityRef, out var current)) return;

        var now = Footing.Of(current.Value);
        var before = game.PreviousPredicted.TryGet<Transform2D>(EntityRef, out var previous) ? Footing.Of(previous.Value) : now;
        Stand(_glide.Next(before, now, game.Predicted.Number, game.Alpha.ToFloat(), corrected, seconds));
    }

    void Stand(Footing footing) => (Node.LocalPosition, Node.Yaw) = footing;
}

/// <summary>A view with a `TViewData` component, which the entity's presenter works on.</summary>
public abstract class GameEntityView<TViewData> : GameEntityView where TViewData : Component
{
    [Inject] readonly IEntityEventsService<TViewData> _service = null!;

    protected virtual TViewData LoadViewData() => Node.Require<TViewData>();

    protected override void Initialize() => _service.RegisterEntity(EntityRef, LoadViewData());

    /// <summary>Unregisters the entity. Usually an event has already done so, but an entity that was only predicted has none.</summary>
    protected override void Dispose() => _service.UnregisterEntity(EntityRef);
}
