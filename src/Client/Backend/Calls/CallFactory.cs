using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Makes a fresh call of any class. None needs registering: its constructor's arguments come from the scene's services.</summary>
public sealed class CallFactory(ILifetimeScope scope, IEnumerable<CallFactoryOverwrite> overwrites)
{
    readonly CallFactoryOverwrite[] _overwrites = [.. overwrites];

    public T Create<T>() where T : CallBase
    {
        var overwrite = Array.FindLast(_overwrites, overwrite => overwrite.Replaced == typeof(T));
        return (T)scope.Construct(overwrite?.Replacement ?? typeof(T));
    }

    /// <summary>Makes a call, fills it and sends it. The callbacks get it back as what it is.</summary>
    public void Send<T>(Action<T>? fill = null, Action<T>? onOk = null, Action<T>? onFail = null) where T : CallBase
    {
        var call = Create<T>();
        fill?.Invoke(call);
        call.Call(_ => onOk?.Invoke(call), _ => onFail?.Invoke(call));
    }
}

/// <summary>Register one, and whoever asks for the framework's call gets the game's own kind of it.</summary>
public sealed record CallFactoryOverwrite
{
    CallFactoryOverwrite(Type replaced, Type replacement) => (Replaced, Replacement) = (replaced, replacement);

    public Type Replaced { get; }

    public Type Replacement { get; }

    public static CallFactoryOverwrite Of<TReplaced, TReplacement>() where TReplaced : CallBase where TReplacement : TReplaced =>
        new(typeof(TReplaced), typeof(TReplacement));
}

/// <summary>What every call needs, so that a command's class asks for one thing.</summary>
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

/// <summary>Hears of the start and the end of every call, to show that the game waits or what went wrong.</summary>
public interface IServerCallEventsListener
{
    void OnServerCallStart(CallBase call);

    void OnServerCallFinished(CallBase call, bool hasSucceed);
}

public interface IWebCallEngine
{
    /// <summary>A call waits for its turn, or after a failure for its next try.</summary>
    bool HasCallsAhead { get; }

    void AddNewCall(CallBase newCall);

    /// <summary>Drops every call that waits or is under way, without any callback or event. New calls are served as before.</summary>
    void Stop();
}
