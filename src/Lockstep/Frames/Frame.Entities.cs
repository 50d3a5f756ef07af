using System.Numerics;

namespace Gorvash.Lockstep;

public sealed unsafe partial class Frame
{
    public EntityRef Create() => _entities.Create();

    /// <summary>Creates an entity from a prototype. If there is no such prototype, logs an error and returns the empty reference.</summary>
    public EntityRef Create(AssetRef<EntityPrototype> prototype) => Find(prototype) is { } found ? Create(found) : EntityRef.None;

    public EntityRef Create(EntityPrototype prototype) => Materialize(Create(), prototype);

    /// <summary>
    /// Creates an entity that is shown while it is still predicted, such as a shot. Its reference hardly depends on what entities
    /// other than `source` have created or destroyed. So it keeps its reference when a wrong prediction about those is corrected.
    /// </summary>
    public EntityRef CreateFor(EntityRef source, EntityPrototype prototype) => Materialize(_entities.CreateInLaneOf(source), prototype);

    public EntityRef CreateFor(EntityRef source, AssetRef<EntityPrototype> prototype) =>
        Find(prototype) is { } found ? CreateFor(source, found) : EntityRef.None;

    public bool Exists(EntityRef entity) => _entities.Exists(entity);

    /// <summary>Destroys an entity immediately. Returns false if it was gone already.</summary>
    public bool Destroy(EntityRef entity)
    {
        if (!Exists(entity)) return false;

        _entities.Retire(entity);
        foreach (var type in _components.All) Detach(entity, type);
        _entities.Release(entity);
        return true;
    }

    public bool Has<T>(EntityRef entity) where T : unmanaged, IComponent => Locate<T>(entity) != null;

    /// <summary>
    /// Returns the component itself, and throws if there is none. The `ref` stays valid during nested signals. If one of them
    /// destroys the entity, the `ref` can still be used without harm until the tick ends.
    /// </summary>
    public ref T Get<T>(EntityRef entity) where T : unmanaged, IComponent
    {
        var component = Locate<T>(entity);
        if (component == null) throw Missing(entity, typeof(T));
        return ref *component;
    }

    public bool TryGet<T>(EntityRef entity, out Ref<T> component) where T : unmanaged, IComponent
    {
        var found = Locate<T>(entity);
        component = new Ref<T>(found);
        return found != null;
    }

    public ref T GetOrAdd<T>(EntityRef entity) where T : unmanaged, IComponent
    {
        Add(entity, default(T));
        return ref Get<T>(entity);
    }

    /// <summary>Adds the component or overwrites the one that is there. True if it was added.</summary>
    public bool Set<T>(EntityRef entity, in T value) where T : unmanaged, IComponent
    {
        var component = Locate<T>(entity);
        if (component == null) return Add(entity, value);
        if (Layout<T>.Size > 0) *component = value;
        return false;
    }

    /// <summary>Adds a component. Returns false, and changes nothing, if the entity is gone or already has one.</summary>
    public bool Add<T>(EntityRef entity, in T value) where T : unmanaged, IComponent
    {
        var type = _components.Of<T>();
        var component = (T*)Attach(entity, type);
        if (component == null) return false;

        if (Layout<T>.Size > 0) *component = value;
        type.OnAdded(this, entity, component);
        type.SignalAdded(this, entity, component);
        return true;
    }

    public bool Remove<T>(EntityRef entity) where T : unmanaged, IComponent => Exists(entity) && Detach(entity, _components.Of<T>());

    public int Count<T>() where T : unmanaged, IComponent => Count(_components.Of<T>());

    public bool TryGetSingleton<T>(out Ref<T> singleton) where T : unmanaged, ISingleton
    {
        var carriers = With<T>();
        return TryGet(carriers.MoveNext() ? carriers.Current : EntityRef.None, out singleton);
    }

    public EntityFilter AllEntities => new(_entities, -1, -1, -1);

    public EntityFilter With<A>() where A : unmanaged, IComponent => With<A, A, A>();

    public EntityFilter With<A, B>() where A : unmanaged, IComponent where B : unmanaged, IComponent => With<A, B, B>();

    public EntityFilter With<A, B, C>() where A : unmanaged, IComponent where B : unmanaged, IComponent where C : unmanaged, IComponent =>
        new(_entities, _components.Of<A>().Id, _components.Of<B>().Id, _components.Of<C>().Id);

    internal void* Locate(EntityRef entity, ComponentType type) => _entities.Find(entity, type.Id);

    /// <summary>Adds a component without raising signals. Returns its zeroed memory, or null if the entity can't have it.</summary>
    internal void* Attach(EntityRef entity, ComponentType type)
    {
        if (!Exists(entity) || Locate(entity, type) != null) return null;
        if (!type.IsSingleton || Count(type) == 0) return _entities.Attach(entity, type.Id, type.Layout.Size);

        Log.Error($"#Entities# {entity} gets no {type.Name}: it is a singleton, and another entity has it.");
        return null;
    }

    /// <summary>
    /// Creates the entities of a map. They may refer to one another, so all of them exist before the first one gets its components.
    /// </summary>
    void CreateEntities(EntityPrototype[] together)
    {
        var created = Array.ConvertAll(together, _ => Create());
        var blueprints = Array.ConvertAll(together, prototype => prototype.BlueprintFor(Context, together.Length));
        for (int i = 0; i < created.Length; i++) blueprints[i].Place(this, created[i], created);
        for (int i = 0; i < created.Length; i++) blueprints[i].Announce(this, created[i]);
    }

    EntityRef Materialize(EntityRef entity, EntityPrototype prototype)
    {
        var blueprint = prototype.BlueprintFor(Context);
        blueprint.Place(this, entity, [entity]);
        blueprint.Announce(this, entity);
        foreach (var receiver in Signals.To<ISignalOnEntityPrototypeMaterialized>())
            receiver.OnEntityPrototypeMaterialized(this, entity, prototype);
        return entity;
    }

    T* Locate<T>(EntityRef entity) where T : unmanaged => (T*)Locate(entity, _components.Of<T>());

    bool Detach(EntityRef entity, ComponentType type)
    {
        var component = _entities.Detach(entity, type.Id);
        if (component != null) type.OnRemoved(this, entity, component);
        return component != null;
    }

    int Count(ComponentType type)
    {
        int count = 0;
        for (int page = 0; page < _entities.PageCount; page++) count += BitOperations.PopCount(_entities.Carriers(page, type.Id));
        return count;
    }

    InvalidOperationException Missing(EntityRef entity, Type component) =>
        new($"{entity} {(Exists(entity) ? "has no" : "is gone, and so is its")} {component.Name}. Where that may be, ask with TryGet.");
}
