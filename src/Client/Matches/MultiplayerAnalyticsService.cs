using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Client;

/// <summary>Reports waiting times, how even the rooms are, the relics of winners, and the prizes of matches to analytics.</summary>
public sealed class MultiplayerAnalyticsService(
    IAnalyticsProvider analytics,
    ServerTimeController time,
    MultiplayerClientService client,
    GorvashGameStaticModel game,
    IStatisticsProvider statistics)
{
    public void SendFinishMatchmakingAnalytics(int secondsWaited) => SendGameplayEvent("TimeWaiting", secondsWaited);

    /// <summary>Reports the number of people in a match, and how much their ratings and levels differ. Only the master calls it.</summary>
    public void SendStartGameplayAnalitycs(IReadOnlyList<int> levels, IReadOnlyList<int> ratings)
    {
        SendGameplayEvent("Players", levels.Count);
        if (levels.Count < 2) return;

        SendGameplayEvent("ELODesviationStd", StandardDeviation(ratings));
        SendGameplayEvent("CharacterLevelDesvStd", StandardDeviation(levels));
    }

    public void SendLocalPlayerWinningAnalytics(IEnumerable<string> relicIds)
    {
        foreach (var id in relicIds) analytics.SendEvent(new DesignEvent(id, Categories: [GAMEPLAY_CONTEXT, "Relics", "Winner"]));
    }

    /// <summary>Reports how many matches the player has played: each of the first ten, then every fifth up to the hundredth.</summary>
    public void SendFinishGameAnalytics()
    {
        var played = statistics.GetProgressValue(StatisticsConstants.PLAY_PREFIX + StatisticsConstants.ANY_SUFFIX, 0);
        if (played <= 10 || played <= 100 && played % 5 == 0)
            analytics.SendEvent(new DesignEvent(played.ToString(CultureInfo.InvariantCulture), Categories: [GAMEPLAY_CONTEXT, "Play"]));
    }

    public void OnEndMatch(MultiplayerMatchResultModel result)
    {
        SendPrizes("Quests", result.tasksPrizes);
        SendPrizes(RANK_UP_CONTEXT, result.eloRankUpPrizes);
        if (result.gorvashPointsReward > 0) SendGain(GAMEPLAY_CONTEXT, result.gorvashPointsReward, eResource.GORVASH_POINTS.ToStaticId());
    }

    static float StandardDeviation(IReadOnlyList<int> values)
    {
        var mean = values.Average();
        return (float)Math.Sqrt(values.Average(value => (value - mean) * (value - mean)));
    }

    void SendPrizes(string source, GachaPrizesModel[] prizes)
    {
        foreach (var prize in prizes.Where(prize => prize.Type == GachaType.RESOURCES)) SendGain(source, prize.Value, prize.Json ?? "");
    }

    void SendGain(string source, int amount, string resource) =>
        analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, source, "Match", amount, resource));

    void SendGameplayEvent(string name, float value)
    {
        var division = $"DIV{new EloRangesService(game).GetEloRangeStaticModel(client.GetClientMatchmakingRating())?.Index}";
        analytics.SendEvent(new DesignEvent(name, null, ["LookingForGame", division, $"{time.GetServerTime().Hour:00}.00"], value));
        analytics.SendEvent(new DesignEvent(name, null, ["LookingForGame", division], value));
    }
}
