/*
 * Turns analytics events into text for the log. `SendEvent` asks `Describe` for a line and returns
 * false without logging if the event's kind has none.
 */
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Writes events into the log.</summary>
sealed class EditorAnalyticsProvider : IAnalyticsProvider
{
    public void SetUserId(string userId) { }

    public bool SendEvent(AnalyticsEvent analyticsEvent)
    {
        if (Describe(analyticsEvent) is not { } line) return false;

        Log.Info("#Analytics# [" + line);
        return true;
    }

    /// <summary>
    /// Categories a and b with the name c give "Design -&gt; a/b/c]", whose bracket closes the one
    /// that `SendEvent` opens. Parameters and the value follow on lines of their own, and missing
    /// ones add nothing.
    /// </summary>
    static string? Describe(AnalyticsEvent sent) => sent switch
    {
        DesignEvent design => $"Design -> {string.Join('/', [.. design.Categories ?? [], design.Name])}]"
            + string.Concat(design.Parameters?.Select(parameter => $"\n{parameter.Key}:{parameter.Value}") ?? [])
            + (design.Value is { } value ? $"\n{value}" : ""),
        ResourceEvent change => $"Resource -> {(change.OperationType == ResourceEvent.EType.Addition ? '+' : '-')}"
            + $"{change.ResourceAmount} {change.ResourceType} in {change.ItemId} ({change.ItemType})",
        ErrorEvent error => $"Error -> {error.Name}: {error.Message}",
        BusinessEvent purchase => $"Business -> Purchased {purchase.ItemId} ({purchase.ItemType}) for {purchase.PriceString} ",
        _ => null,
    };
}
