using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>The presenter of one entity.</summary>
interface IEntityEventsListener
{
    void OnInitialized(EntityRef entity);

    /// <summary>The entity has been unregistered.</summary>
    void OnDisposed();
}

/// <summary>The events service of one kind of entity, as the scene's root starts and ends it.</summary>
interface IEntityEventsService
{
    void Initialize();

    void Dispose();
}

/// <summary>The events service of one kind of entity, as the entity views use it.</summary>
interface IEntityEventsService<in TViewData> : IEntityEventsService where TViewData : Component
{
    void RegisterEntity(EntityRef entity, TViewData viewData);

    void UnregisterEntity(EntityRef entity);
}

/// <summary>A registered entity with its presenter, and the data that is still needed after the entity is destroyed.</summary>
class EntityEventModel<TListener, TViewData>(EntityRef entity, TViewData viewData, TListener listener) where TViewData : Component
{
    public EntityRef EntityRef { get; private set; } = entity;
    public TViewData ViewData => viewData;
    public TListener Listener => listener;
    public Vector3 LastPosition { get; private set; } = viewData.Node.Position;

    /// <summary>The type that `GetEntityType` returns. Empty until the view is first active, and constant until it is reused.</summary>
    public string EntityType { get; private set; } = "";

    /// <summary>Assigns the model to another entity, because its view has been reused from a pool.</summary>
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

/// <summary>Keeps a model and a presenter for each entity of one kind, and passes the match's events on to the right one.</summary>
abstract class EntityEventsService<TListener, TModel, TViewData>(SimulationRunner runner) : IEntityEventsService<TViewData>
    where TListener : class, IEntityEventsListener
    where TModel : EntityEventModel<TListener, TViewData>
    where TViewData : Component
{
    /// <summary>An `OrderedDictionary` would box the key at each look-up until it is optimised, which can take a whole match.</summary>
    readonly Dictionary<EntityRef, TModel> _models = [];

    /// <summary>Models of pooled views. A reused view keeps its model and presenter, since foes and attacks come by the hundred.</summary>
    readonly Dictionary<TViewData, TModel> _resting = [];

    public bool Initialized { get; private set; }

    protected SimulationRunner Runner => runner;

    protected Dictionary<EntityRef, TModel>.ValueCollection Models => _models.Values;

    public void Initialize()
    {
        if (Initialized) return;
        runner.UpdateView += UpdateView;
        SubscribeToEvents();
        Initialized = true;
    }

    /// <summary>Doesn't call `OnDisposed` on the remaining presenters: their widgets and effects are destroyed with the scene.</summary>
    public void Dispose()
    {
        Initialized = false;
        _models.Clear();
        _resting.Clear();
        runner.UpdateView -= UpdateView;
        UnsubscribeToEvents();
    }

    public void RegisterEntity(EntityRef entity, TViewData viewData)
    {
        if (_models.ContainsKey(entity)) return;

        if (_resting.Remove(viewData, out var model)) model.StandFor(entity);
        else model = CreateEntityModel(entity, viewData, CreateListener(viewData));

        _models.Add(entity, model);
        model.Listener.OnInitialized(entity);
        model.UpdateCachedValues(runner);
    }

    public void UnregisterEntity(EntityRef entity)
    {
        if (!_models.Remove(entity, out var model)) return;

        model.Listener.OnDisposed();
        _resting[model.ViewData] = model;
    }

    public bool TryGet(EntityRef entity, [MaybeNullWhen(false)] out TModel model) => _models.TryGetValue(entity, out model);

    /// <summary>Returns the model of the first entity. For kinds of which a match has only one.</summary>
    public bool TryGetFirstModel([MaybeNullWhen(false)] out TModel model) =>
        TryGet(FirstEntity(), out model);

    protected abstract TListener CreateListener(TViewData viewData);

    protected abstract TModel CreateEntityModel(EntityRef entity, TViewData viewData, TListener listener);

    protected abstract void SubscribeToEvents();

    protected virtual void UnsubscribeToEvents() => runner.Unsubscribe(this);

    /// <summary>Called once per picture for each model, after its cached values are refreshed.</summary>
    protected virtual void OnUpdateView(TModel model) { }

    /// <summary>Delivers each `TEvent` to the model of the entity that `key` returns. Ignores entities of other kinds.</summary>
    protected void TryDistribution<TEvent>(Func<TEvent, EntityRef> key, Action<TModel, TEvent> deliver) where TEvent : unmanaged, IEvent =>
        runner.Subscribe<TEvent>(this, raised => Distribute(raised, key, deliver));

    /// <summary>Like `TryDistribution`, but only for confirmed events. For what must be shown exactly once, such as money.</summary>
    protected void TryVerifiedDistribution<TEvent>(Func<TEvent, EntityRef> key, Action<TModel, TEvent> deliver)
        where TEvent : unmanaged, IEvent =>
        runner.SubscribeVerified<TEvent>(this, raised => Distribute(raised, key, deliver));

    void Distribute<TEvent>(TEvent raised, Func<TEvent, EntityRef> key, Action<TModel, TEvent> deliver)
    {
        if (TryGet(key(raised), out var model)) deliver(model, raised);
    }

    EntityRef FirstEntity()
    {
        foreach (var entity in _models.Keys) return entity;
        return EntityRef.None;
    }

    void UpdateView()
    {
        foreach (var model in _models.Values)
        {
            model.UpdateCachedValues(runner);
            OnUpdateView(model);
        }
    }
}
