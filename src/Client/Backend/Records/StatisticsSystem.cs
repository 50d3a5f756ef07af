using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>The player's named counters, which the server keeps.</summary>
public interface IStatisticsProvider
{
    /// <summary>Adds to the counter in the client only. A reply from the server overwrites it. Negative amounts are ignored.</summary>
    void AddProgress(string id, int amount);

    int GetProgressValue(string id, int defaultValue);

    string? GetProgressValueAsString(string id, string? defaultValue);

    string? GetProgressMessage(string id, string? defaultValue);
}

public sealed class StatisticsSystem(IGameDynamicModel dynamicModel) : IStatisticsProvider
{
    public void AddProgress(string id, int amount)
    {
        var statistic = Find(id) ?? throw new ArgumentException($"No statistic found with id {id}. "
            + "Make sure it's being created by the server and loaded in the game dynamic model during login/register.");
        statistic.IntValue += Math.Max(0, amount);
    }

    public int GetProgressValue(string id, int defaultValue) => Find(id)?.IntValue ?? defaultValue;

    public string? GetProgressValueAsString(string id, string? defaultValue) => GetProgressMessage(id, defaultValue);

    public string? GetProgressMessage(string id, string? defaultValue) => Find(id) is { } statistic ? statistic.StringValue : defaultValue;

    StatisticsDynamicModel? Find(string id) => dynamicModel.Statistics.GetValueOrDefault(id);
}
