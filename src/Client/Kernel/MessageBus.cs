using Autofac;

namespace Gorvash.Client.Kernel;

/// <summary>Marks what travels on the bus.</summary>
public interface IMessageBusEvent;

/// <summary>Sends each event to the handlers of exactly its type. They run at once, in the order in which they subscribed.</summary>
public interface IMessageBus : IDisposable
{
    void Subscribe<T>(Action<T> handlerToAdd) where T : IMessageBusEvent;

    /// <summary>Removes the newest subscription of an equal handler: the same method on the same receiver.</summary>
    void UnSubscribe<T>(Action<T> handlerToRemove) where T : IMessageBusEvent;

    /// <summary>A handler that throws loses its subscription; the sender and the other handlers notice nothing.</summary>
    void Notify<T>(T data) where T : IMessageBusEvent;
}

/// <summary>The local bus together with a global one. `Notify` sends an event to the global bus first, then to the local one.</summary>
public interface IMessageBusGlobalSubscriber : IMessageBus
{
    void SubscribeToGlobalBus<T>(Action<T> handlerToAdd) where T : IMessageBusEvent;

    void UnSubscribeFromGlobalBus<T>(Action<T> handlerToRemove) where T : IMessageBusEvent;
}

sealed class MessageBus : IMessageBus
{
    /// <summary>Handlers by event type. Arrays are replaced, never modified, so a running notification keeps its handlers.</summary>
    readonly Dictionary<Type, Delegate[]> _handlers = [];
    bool _disposed;

    /// <summary>The number of event types that somebody listens to.</summary>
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

sealed class MessageBusController(IMessageBus localBus) : IMessageBusGlobalSubscriber
{
    readonly MessageBus _globalBus = new();

    public void SubscribeToGlobalBus<T>(Action<T> handlerToAdd) where T : IMessageBusEvent => _globalBus.Subscribe(handlerToAdd);

    public void UnSubscribeFromGlobalBus<T>(Action<T> handlerToRemove) where T : IMessageBusEvent =>
        _globalBus.UnSubscribe(handlerToRemove);

    public void Subscribe<T>(Action<T> handlerToAdd) where T : IMessageBusEvent => localBus.Subscribe(handlerToAdd);

    public void UnSubscribe<T>(Action<T> handlerToRemove) where T : IMessageBusEvent => localBus.UnSubscribe(handlerToRemove);

    public void Notify<T>(T data) where T : IMessageBusEvent
    {
        _globalBus.Notify(data);
        localBus.Notify(data);
    }

    public void Dispose()
    {
        _globalBus.Dispose();
        localBus.Dispose();
    }
}

public sealed class DIMessageBusInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<MessageBus>().AsSelf().As<IMessageBus>().SingleInstance();
        builder.RegisterType<MessageBusController>().As<IMessageBusGlobalSubscriber>().SingleInstance();
    }
}
