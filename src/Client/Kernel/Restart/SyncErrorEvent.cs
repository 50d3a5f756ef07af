namespace Gorvash.Client.Kernel;

/// The server refused a change that the client had already made. Only a restart brings the two together again.
public readonly record struct SyncErrorEvent(int ErrorCode) : IMessageBusEvent;
