using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// Something that the settings screen shows may have changed: a sign-in has ended, well or not, or the language is another.
public sealed record SettingsChangedEvent : IMessageBusEvent;

public sealed record AccountLinkEvent(LinkOutcome Outcome) : IMessageBusEvent;

public sealed record UserIdCopiedEvent : IMessageBusEvent;
