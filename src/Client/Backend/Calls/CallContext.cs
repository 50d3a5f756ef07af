using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// What every call needs, so that a command's class asks for one thing.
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
    IServerCallEventsListener? Listener = null);

/// Hears of the start and the end of every call, to show that the game waits or what went wrong.
public interface IServerCallEventsListener
{
    void OnServerCallStart(CallBase call);

    void OnServerCallFinished(CallBase call, bool hasSucceed);
}
