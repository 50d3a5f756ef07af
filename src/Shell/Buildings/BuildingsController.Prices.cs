/*
 * Answers questions about waiting and skipping without changing a building. Due times become
 * seconds left, and seconds and resources become premium through the conversion of `Resources`.
 * The operations that build or finish instantly use the same helpers, so a quoted price and a
 * charged one follow the same calculation.
 */
namespace Gorvash.Shell;

// How long builds still take and what skipping them costs. For an unknown building or template the numbers are -1.
sealed partial class BuildingsController
{
    /// <summary>True from the second after the build is due, whether or not one is running.</summary>
    public bool CheckBuildCompletion(string id)
    {
        if (!TryFind(id, out var site)) return false;
        // Returns true without writing a record.
        if (Time > site.DueTime(site.NextLevel)) return true;

        Succeed(site);
        return false;
    }

    public int CalculateBuildRemainingTime(string id, int level)
    {
        if (!TryFind(id, out var site)) return -1;

        var due = site.DueTime(site.Template.BuildCost1.Clamp(level));
        if (due >= Time) Succeed(site);
        return SecondsUntil(due);
    }

    public int CalculateCreatePremiumCost(string templateId)
    {
        if (GetTemplate(templateId) is not { } template)
        {
            Refuse(new BuildingErrors(null, templateId, Time).GenerateMissingTemplateError);
            return -1;
        }

        Succeed(null, templateId);
        return InstantPrice(template, 0);
    }

    public int CalculateBuildPremiumCost(string id, int level)
    {
        if (!TryFind(id, out var site)) return -1;

        Succeed(site);
        return InstantPrice(site.Template, site.Template.BuildCost1.Clamp(level));
    }

    public int CalculateFinishPremiumCost(string id, int level)
    {
        if (!TryFind(id, out var site)) return -1;

        Succeed(site);
        return TimePrice(SecondsUntil(site.DueTime(site.Template.BuildCost1.Clamp(site.Template.BuildDuration.Clamp(level)))));
    }

    /// <summary>
    /// Subtracts as long and limits the result before the cast, so it can't overflow. A moment
    /// already past gives 0.
    /// </summary>
    int SecondsUntil(long moment) => (int)Math.Clamp(moment - Time, 0, int.MaxValue);

    int TimePrice(int seconds) => Resources.CalculateConversionToPremium(ResourceStaticModel.Time, seconds);

    /// <summary>
    /// If the time converts to 5 and the costs to 3 and 2, the price is 10.
    /// </summary>
    int InstantPrice(BuildingStaticModel template, int level) => TimePrice(template.BuildDuration.Row(level))
        + Costs(template, level).Sum(cost => Resources.CalculateConversionToPremium(cost.Resource, cost.Amount));

    bool SpendPremium(int price) => Resources.Spend(Resources.GetPremiumId(), price);

    /// <summary>
    /// A price of 0 still gives an entry, which the building system filters out.
    /// </summary>
    ResourceAmount[] Premium(int price) => [new(Resources.GetPremiumId(), price)];
}
