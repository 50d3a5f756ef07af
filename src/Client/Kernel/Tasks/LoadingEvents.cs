namespace Gorvash.Client.Kernel;

/// A task list has started. Times are `Uptime` seconds.
readonly record struct LoadingStartEvent(float StartTime) : IMessageBusEvent;

/// A task list's boot tasks are done, `Delta` seconds after its start.
readonly record struct LoadingEndEvent(float EndTime, float Delta, string Scene) : IMessageBusEvent;

/// A task or the building of a scene threw. It will never be done, and neither will what waits for it.
readonly record struct LoadingFailedEvent(string Step, Exception Error) : IMessageBusEvent;
