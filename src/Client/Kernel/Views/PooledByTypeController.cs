/*
 * Passes calls on to the pooled controllers it was given. With a type name, `FindPool` picks one,
 * and an unknown name logs a warning and gives null or false. Without a name, the pools are asked
 * in order until one frees the view or model.
 */
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

sealed record PoolByTypeNode(string Type, GenericPooledController Pool);

/// Chooses among several pooled controllers by a type name; the first of a name wins.
sealed class PooledByTypeController(params PoolByTypeNode[] pools) : Component, IInitializable, IDisposable
{
    public void Initialize() => Array.ForEach(pools, entry => entry.Pool.Initialize());

    public GenericPooledController? FindPool(string type)
    {
        var pool = Array.Find(pools, entry => entry.Type == type)?.Pool;
        if (pool is null) Log.Warn($"Controller {Node.Name} does not support the type {type}");
        return pool;
    }

    public IUpdatableView? Show(string type, IModel? model) => FindPool(type)?.Show(model);

    public bool FreeView(string type, IUpdatableView? view) => FindPool(type)?.FreeView(view) ?? false;

    public bool FreeView(string type, IModel? model) => FindPool(type)?.FreeView(model) ?? false;

    /// <summary>
    /// A pool cleans the view before it tries to free it, so a view that only the third pool frees
    /// is cleaned three times. Null succeeds at the first pool.
    /// </summary>
    public bool FreeView(IUpdatableView? view) => Array.Exists(pools, entry => entry.Pool.FreeView(view));

    public bool FreeView(IModel? model) => Array.Exists(pools, entry => entry.Pool.FreeView(model));

    public void FreeAll() => Array.ForEach(pools, entry => entry.Pool.FreeAll());

    public void Dispose() => Array.ForEach(pools, entry => entry.Pool.Dispose());
}
