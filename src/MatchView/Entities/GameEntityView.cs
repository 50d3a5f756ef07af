using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>The node that stands for an entity of the match, and goes where it goes.</summary>
public abstract class GameEntityView : Component
{
    [Inject] protected readonly SimulationRunner Runner = null!;

    Glide _glide;

    public EntityRef EntityRef { get; private set; }

    /// <summary>A correction may give an entity's number to something else.</summary>
    internal AssetRef<EntityPrototype> Prototype { get; private set; }

    /// <summary>Whether the view lasts until the entity's end is confirmed. Nobody should be seen to die on a guess.</summary>
    public virtual bool OutlivesPrediction => true;

    /// <summary>By how much the mark of the player's target is wider round this body than its collider asks for.</summary>
    public virtual float TargetIndicatorScale => 1;

    /// <summary>Registers with the events service of its kind.</summary>
    protected abstract void Initialize();

    /// <summary>The entity is gone; so is this view, or it waits in a pool for another one.</summary>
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

/// <summary>A view with the data that its kind's presenter works on.</summary>
public abstract class GameEntityView<TViewData> : GameEntityView where TViewData : Component
{
    [Inject] readonly IEntityEventsService<TViewData> _service = null!;

    protected virtual TViewData LoadViewData() => Node.Require<TViewData>();

    protected override void Initialize() => _service.RegisterEntity(EntityRef, LoadViewData());

    /// <summary>As a rule an event has unregistered it already. None comes for an entity that was only ever predicted.</summary>
    protected override void Dispose() => _service.UnregisterEntity(EntityRef);
}
