/*
 * Joins a season's template with its rewards and reads the template's mode and period into enums.
 * `ResolveReferences` picks the rewards by their ids, and their order in the list decides which of
 * several fitting rewards a player gets.
 */
namespace Gorvash.Workshop.Shell;

enum ESeasonMode { Synchronous, Asynchronous }

enum ESeasonPeriod { DAILY, WEEKLY, MONTHLY }

sealed class Season(SeasonStaticModel template) : IModel
{
    public SeasonStaticModel Template => template;

    /// The warehouse fills it. The first that accepts a player is theirs.
    public List<SeasonReward> Rewards { get; } = [];

    public ESeasonMode Mode { get; } = Named<ESeasonMode>(template.Mode);
    public ESeasonPeriod Period { get; } = Named<ESeasonPeriod>(template.Period);

    public string Id => template.Id;

    public string GetRankingName(int index) => template.RankingNames.ElementAtOrDefault(index) ?? "";

    public bool IsWeekDayIgnored(int day) => template.IgnoredWeekDays.Contains(day);

    /// <summary>
    /// Tries the name as written, then in capitals, so "weekly" gives `WEEKLY`. Null or an unknown
    /// name gives the enum's zero value: `Synchronous` or `DAILY`.
    /// </summary>
    static T Named<T>(string? name) where T : struct, Enum =>
        Enum.GetValues<T>().FirstOrDefault(value => $"{value}" == name || $"{value}" == name?.ToUpperInvariant());
}

sealed class SeasonsWarehouse(IWarehouse<SeasonReward> rewards) : DataWarehouse<Season>
{
    public override bool ResolveReferences(Season season)
    {
        // `Except` leaves out rewards that are already linked, so resolving a season twice adds
        // nothing twice.
        season.Rewards.AddRange([.. rewards.Find(reward => reward.Id.Contains(season.Template.PrizesPrefix)).Except(season.Rewards)]);
        return true;
    }
}
