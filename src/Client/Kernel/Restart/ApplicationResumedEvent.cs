namespace Gorvash.Client.Kernel;

/// The window has come back after it was minimised.
readonly record struct ApplicationResumedEvent : IMessageBusEvent;
