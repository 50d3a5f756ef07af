namespace Gorvash.Client.Kernel;

/// The live objects of one kind by id. Objects may refer to others that arrive later, so resolving is a step of its own.
public interface IWarehouse<T> : IEnumerable<T> where T : class
{
    void Register(string id, T model);

    void Unregister(string id);

    void RegisterAndResolve(string id, T model);

    T? Find(string? id);

    IEnumerable<T> Find(Predicate<T> filter);

    void Clear();

    bool ResolveReferences(string id);

    bool ResolveReferences(T model);

    bool ResolveAllReferences();

    /// At most two passes over what is still unresolved.
    bool ResolvePending();

    /// One pass over what is still unresolved.
    bool ResolveFailed();
}
