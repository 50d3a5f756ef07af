using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Creates calls of any class. No class needs registering: constructor arguments come from the scene's services.</summary>
public sealed class CallFactory(ILifetimeScope scope, IEnumerable<CallFactoryOverwrite> overwrites)
{
    readonly CallFactoryOverwrite[] _overwrites = [.. overwrites];

    public T Create<T>() where T : CallBase
    {
        var overwrite = Array.FindLast(_overwrites, overwrite => overwrite.Replaced == typeof(T));
        return (T)scope.Construct(overwrite?.Replacement ?? typeof(T));
    }

    /// <summary>Creates a call, lets `fill` set its parameters, and sends it. The callbacks receive the call with its own type.</summary>
    public void Send<T>(Action<T>? fill = null, Action<T>? onOk = null, Action<T>? onFail = null) where T : CallBase
    {
        var call = Create<T>();
        fill?.Invoke(call);
        call.Call(_ => onOk?.Invoke(call), _ => onFail?.Invoke(call));
    }
}

/// <summary>Makes `CallFactory` create a subclass whenever a certain class of call is asked for. Register it in the container.</summary>
public sealed record CallFactoryOverwrite
{
    CallFactoryOverwrite(Type replaced, Type replacement) => (Replaced, Replacement) = (replaced, replacement);

    public Type Replaced { get; }

    public Type Replacement { get; }

    public static CallFactoryOverwrite Of<TReplaced, TReplacement>() where TReplaced : CallBase where TReplacement : TReplaced =>
        new(typeof(TReplaced), typeof(TReplacement));
}

/// <summary>The services that every call needs, so that a call's constructor takes a single argument for them.</summary>
public sealed record CallContext(
    IWebCallEngine Engine,
    GameSettings GameSettings,
    KernelSettings KernelSettings,
    CoreServerSettings ServerSettings,
    ServerTimeController ServerTime,
    IMessageBusGlobalSubscriber Bus,
    IAnalyticsProvider Analytics,
    IJsonSystem Json,
    UserModel Player,
    IGameDynamicModel DynamicData,
    Random Chance,
    IServerCallEventsListener? Listener = null);

/// <summary>Is told when a call that isn't quiet starts or finishes, to show that the game waits or what went wrong.</summary>
public interface IServerCallEventsListener
{
    void OnServerCallStart(CallBase call);

    void OnServerCallFinished(CallBase call, bool hasSucceed);
}

public interface IWebCallEngine
{
    /// <summary>True while a call waits for its turn, or for its next try after a failure.</summary>
    bool HasCallsAhead { get; }

    void AddNewCall(CallBase newCall);

    /// <summary>Drops every call that waits or is under way, without any callback or event. New calls are served as before.</summary>
    void Stop();
}
