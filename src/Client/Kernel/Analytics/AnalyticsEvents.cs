/*
 * Declares the events that `IAnalyticsProvider` takes, joined only by an empty base record, so a
 * provider has to tell them apart by type. Being records, they compare by value, but `Parameters`
 * and `Categories` compare by reference.
 */
namespace Gorvash.Client.Kernel;

public abstract record AnalyticsEvent;

public enum ESeverity { Info, Warning, Error, Critical, Debug }

public sealed record ErrorEvent(string Name, ESeverity Severity, string Message) : AnalyticsEvent;

public sealed record DesignEvent(
    string Name,
    IReadOnlyDictionary<string, string>? Parameters = null,
    IReadOnlyList<string>? Categories = null,
    float? Value = null) : AnalyticsEvent;

public sealed record ResourceEvent(
    ResourceEvent.EType OperationType,
    string ItemType,
    string ItemId,
    float ResourceAmount,
    string ResourceType) : AnalyticsEvent
{
    public enum EType { Addition, Substraction }
}

public sealed record CompleteRegistrationEvent : AnalyticsEvent;
