namespace Gorvash.Client.Kernel;

/// Marks what travels on the bus.
public interface IMessageBusEvent;

/// Typed publish and subscribe. Handlers run at once, in the order of subscription, and only for exactly the type they asked for.
public interface IMessageBus : IDisposable
{
    void Subscribe<T>(Action<T> handlerToAdd) where T : IMessageBusEvent;

    /// Removes the newest subscription of an equal handler: the same method on the same receiver.
    void UnSubscribe<T>(Action<T> handlerToRemove) where T : IMessageBusEvent;

    /// A handler that throws loses its subscription; the sender and the other handlers notice nothing.
    void Notify<T>(T data) where T : IMessageBusEvent;
}

/// The local bus paired with a global one, whose subscribers hear every notification of this pair first.
public interface IMessageBusGlobalSubscriber : IMessageBus
{
    void SubscribeToGlobalBus<T>(Action<T> handlerToAdd) where T : IMessageBusEvent;

    void UnSubscribeFromGlobalBus<T>(Action<T> handlerToRemove) where T : IMessageBusEvent;
}
