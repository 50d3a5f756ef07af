namespace Gorvash.Client.Kernel;

/// The server refused a change that the client had already made. Only a restart brings the two together again.
readonly record struct SyncErrorEvent(int ErrorCode) : IMessageBusEvent;
