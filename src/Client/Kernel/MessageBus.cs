namespace Gorvash.Client.Kernel;

sealed class MessageBus : IMessageBus
{
    /// An array is replaced, never changed, so a notification walks the handlers as they were when it began.
    readonly Dictionary<Type, Delegate[]> _handlers = [];
    bool _disposed;

    /// The number of event types that somebody listens to.
    public int Count => Handlers.Count;

    Dictionary<Type, Delegate[]> Handlers => _disposed ? throw new ObjectDisposedException(nameof(MessageBus)) : _handlers;

    public bool Contains<T>() where T : IMessageBusEvent => Handlers.ContainsKey(typeof(T));

    public void Subscribe<T>(Action<T> handlerToAdd) where T : IMessageBusEvent =>
        Handlers[typeof(T)] = [.. Handlers.GetValueOrDefault(typeof(T), []), handlerToAdd];

    public void UnSubscribe<T>(Action<T> handlerToRemove) where T : IMessageBusEvent
    {
        if (!_handlers.TryGetValue(typeof(T), out var list)) return;

        var index = Array.LastIndexOf(list, handlerToRemove);
        if (index < 0) return;

        if (list.Length == 1) _handlers.Remove(typeof(T));
        else _handlers[typeof(T)] = [.. list[..index], .. list[(index + 1)..]];
    }

    public void Notify<T>(T data) where T : IMessageBusEvent
    {
        if (!Handlers.TryGetValue(typeof(T), out var list)) return;

        foreach (Action<T> handler in list)
        {
            try
            {
                handler(data);
            }
            catch (Exception error)
            {
                var listener = $"{handler.Method.DeclaringType?.Name}.{handler.Method.Name}";
                Log.Error($"#MessageBus# {listener} failed on a {typeof(T).Name} and hears no more of them", error);
                UnSubscribe(handler);
            }
        }
    }

    public void Clear() => Handlers.Clear();

    public void Dispose()
    {
        _handlers.Clear();
        _disposed = true;
    }
}
