using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Makes the views of one kind of entity.</summary>
public interface IEntityViewFactory
{
    /// <summary>Returns null if the entity is of another kind, or shouldn't be shown yet.</summary>
    GameEntityView? Create(Frame frame, EntityRef entity, Node container);

    void Destroy(GameEntityView view) => view.Node.Destroy();
}

/// <summary>Creates and destroys the entities' views. A view exists before its entity's first events and until after its last.</summary>
sealed class EntityViewsManager : Component
{
    [Inject] readonly SimulationRunner _runner = null!;
    [Inject] readonly IEntityViewFactory[] _factories = null!;
    [Inject] readonly GameplayCameraEventsListener _camera = null!;

    readonly Dictionary<EntityRef, (GameEntityView View, IEntityViewFactory Factory)> _views = [];
    long _ticksRerun;

    public int Count => _views.Count;

    public GameEntityView? Find(EntityRef entity) => _views.TryGetValue(entity, out var entry) ? entry.View : null;

    /// <summary>Call this after the events services are initialised, since views register with them.</summary>
    public void Initialize()
    {
        _runner.Simulated += CreateAndMove;
        _runner.ViewUpdated += DestroyThoseGone;
    }

    public void Dispose()
    {
        _runner.Simulated -= CreateAndMove;
        _runner.ViewUpdated -= DestroyThoseGone;
    }

    /// <summary>Adds a view for an entity. If that is already gone, the view stays until this picture's events are delivered.</summary>
    public void Add(IEntityViewFactory factory, GameEntityView view, EntityRef entity, View what, in Transform2D transform)
    {
        Destroy(entity);
        _views.Add(entity, (view, factory));
        view.Bind(entity, what, transform);
    }

    void CreateAndMove()
    {
        var game = _runner.Game;
        var frame = game.Predicted;
        foreach (var entity in frame.With<View>())
            if (Find(entity) is not { } known || !IsAlive(known)) Create(frame, entity);

        var corrected = game.TicksRerun != _ticksRerun;
        _ticksRerun = game.TicksRerun;
        foreach (var (view, _) in _views.Values) view.Follow(game, corrected, Clock.Delta);
    }

    void Create(Frame frame, EntityRef entity)
    {
        foreach (var factory in _factories)
        {
            if (factory.Create(frame, entity, Node) is not { } view) continue;

            Add(factory, view, entity, frame.Get<View>(entity),
                frame.TryGet<Transform2D>(entity, out var transform) ? transform.Value : default);
            if (frame.TryGet<PlayerLink>(entity, out var link) && _runner.IsLocalPlayer(link.Value.PlayerRef))
                _camera.OnLocalPlayerCreated(view.Node);
            return;
        }
    }

    void DestroyThoseGone()
    {
        foreach (var (entity, entry) in _views)
            if (!IsAlive(entry.View)) Destroy(entity);
    }

    bool IsAlive(GameEntityView view) => view.IsIn(_runner.Game.Predicted) || (view.OutlivesPrediction && view.IsIn(_runner.Game.Verified));

    void Destroy(EntityRef entity)
    {
        if (!_views.Remove(entity, out var entry)) return;

        var (view, factory) = entry;
        view.Release();
        factory.Destroy(view);
    }
}
