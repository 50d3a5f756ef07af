namespace Gorvash.Client.Kernel;

/// The window has come back after it was minimised.
public readonly record struct ApplicationResumedEvent : IMessageBusEvent;
