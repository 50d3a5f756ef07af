/*
 * Checks the life of a building: created, built level by level, finished, paid off early,
 * cancelled or refused. Town supplies the rules and the starting stock of 100 wood, 50 gems and 1
 * builder. An operation returns whether it succeeded and leaves its code and the resources it
 * moved in LastOperation. Time stands still until UpdateTime is called.
 */
namespace Gorvash.Shell.Tests;

public sealed class ConstructionTests : Town
{
    (int Level, bool IsBuilding) Mill => (Rules.GetData("m")!.Level, Rules.GetData("m")!.IsBuilding);

    [Fact]
    public void A_build_takes_costs_and_a_worker_until_its_second_has_come()
    {
        Assert.True(Rules.Create("m", "mill"));
        Assert.Equal([new("wood", 50), new("none", 0)], Rules.LastOperation.Moved);
        // Level -1 marks a building whose first build is not finished; level 0 is the first
        // finished one.
        Assert.Equal(((50, 50, 0), (-1, true)), (Stock, Mill));
        // The 50 wood left would pay for another mill, but the only builder is busy.
        Assert.Equal((false, 217), (Rules.Create("n", "mill"), Code));
        Assert.Equal((false, 218), (Rules.IsWorkerAvailable("builder", recordOperation: true), Code));
        Assert.EndsWith("1/1 workers being used, so no more workers can be used. (Workers in resources = 0", Rules.LastOperation.Message);
        Assert.Equal((false, 216), (Rules.Build("m", 0), Code));

        // The mill takes 10 seconds, so one second is missing here and costs one gem.
        Rules.UpdateTime(9);
        Assert.Equal((false, 202), (Rules.FinishBuild("m"), Code));
        Assert.Equal((1, 1), (Rules.CalculateBuildRemainingTime("m", 0), Rules.CalculateFinishPremiumCost("m", 0)));

        Rules.UpdateTime(10);
        Assert.False(Rules.CheckBuildCompletion("m"));
        Assert.Equal((true, 200, 3), (Rules.FinishBuild("m"), Code, Rules.LastOperation.Xp));
        // The builder comes back with the finished build, while the wood stays spent.
        Assert.Equal(((50, 50, 1), (0, false)), (Stock, Mill));
    }

    [Fact]
    public void Levels_end_where_the_main_building_or_the_template_says()
    {
        Rules.CreateInstantly("m", "mill", spendResources: false);
        // Level 1 is reached at once and the builder is free again, as this level takes no time.
        // It costs 25 wood.
        Assert.True(Rules.Build("m", 1));
        Assert.Equal(((75, 50, 1), (1, false)), (Stock, Mill));

        // The main building is still at level 0 and holds the mill back. Once it has been raised,
        // the same level is allowed and costs 4 gems.
        Assert.Equal((false, 205), (Rules.Build("m", 2), Code));
        Assert.True(Rules.Build("MAIN_BUILDING", 1) && Rules.BuildInstantly("m", 2));
        Assert.Equal(((75, 46, 1), (2, false), 5), (Stock, Mill, Rules.LastOperation.Xp));

        // Here the template has no further level, and paying with gems does not get around that.
        Assert.Equal((false, 207), (Rules.Build("m", 3), Code));
        Assert.Equal((false, 207), (Rules.BuildInstantly("m", 3), Code));
    }

    /// <summary>
    /// Creating costs 7 gems and level 1 another 3, which takes 50 down to 40. The wood is
    /// untouched, and the builders stay as they were even when there are none.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void An_instant_build_costs_only_gems_and_needs_no_worker(int builders)
    {
        Rules.Resources.Set("builder", builders);
        Assert.Equal(7, Rules.CalculateCreatePremiumCost("mill"));

        Assert.True(Rules.CreateInstantly("m", "mill"));
        Assert.Equal([new("gems", 7)], Rules.LastOperation.Moved);
        Assert.True(Rules.BuildInstantly("m", 1));
        Assert.Equal(((100, 40, builders), (1, false)), (Stock, Mill));
    }

    /// <summary>
    /// Ten seconds left cost 2 gems, so a single gem is refused and kept. At second 11 the build is
    /// overdue and costs nothing, even with no gems at all.
    /// </summary>
    [Theory]
    [InlineData(0, 1, false, 1)]
    [InlineData(0, 2, true, 0)]
    [InlineData(11, 0, true, 0)]
    public void Finishing_early_costs_the_time_that_is_left(int now, int gems, bool finished, int gemsLeft)
    {
        Rules.Create("m", "mill");
        Rules.Resources.Set("gems", gems);
        Rules.UpdateTime(now);

        Assert.Equal((finished, gemsLeft, !finished), (Rules.FinishBuildInstantly("m"), Stock.Gems, Mill.IsBuilding));
    }

    [Fact]
    public void An_overdue_build_is_finished_for_nothing_even_where_no_time_at_all_has_a_price()
    {
        // With this table even 0 seconds convert to 1 gem, so an overdue build must skip the
        // conversion to stay free.
        Rules.Resources.Init("""[{ "id": "time", "premium_conversion_range": [0, 60], "premium_conversion_value": [1, 2] }]""");
        Rules.Create("m", "mill");
        Rules.UpdateTime(11);

        Assert.Equal((true, 50), (Rules.FinishBuildInstantly("m"), Stock.Gems));
    }

    /// <summary>
    /// The first two rows fail because of the id, the others because of the template. Each has its
    /// own code, and none may spend anything or leave a building behind.
    /// </summary>
    [Theory]
    [InlineData("123", "mill", 214)]
    [InlineData("MAIN_BUILDING", "mill", 215)]
    [InlineData("x", "castle", 211)]
    [InlineData("x", "barn", 206)]
    [InlineData("x", "ruin", 203)]
    [InlineData("x", "twice", 201)]
    public void A_refused_building_changes_nothing(string id, string template, int code)
    {
        Assert.Equal((false, code), (Rules.Create(id, template), Code));
        Assert.Equal(((100, 50, 1), 0), (Stock, Rules.QuantityOf(template)));
    }

    [Fact]
    public void Nothing_is_built_without_the_main_building()
    {
        Assert.True(Rules.Destroy("MAIN_BUILDING"));
        Assert.Equal((false, 204), (Rules.Create("m", "mill"), Code));
        // A price that cannot be worked out is -1, which keeps it apart from a price of 0.
        Assert.Equal((-1, 213), (Rules.CalculateBuildPremiumCost("m", 0), Code));
    }

    [Fact]
    public void Cancelling_gives_everything_back()
    {
        Rules.Create("m", "mill");
        Assert.True(Rules.CancelBuild("m"));
        // Cancelling a first build removes the building itself, so its id can be used again.
        Assert.Equal(((100, 50, 1), 0, true), (Stock, Rules.QuantityOf("mill"), Rules.IsIdAvailable("m")));

        Rules.SetData([new BuildingDynamicModel { Id = "m", TemplateId = "mill", Level = 1 }]);
        // The main building goes first, since level 2 needs it at level 1. Cancelling an upgrade
        // only drops the upgrade and keeps the mill at level 1.
        Assert.True(Rules.Build("MAIN_BUILDING", 1) && Rules.Build("m", 2) && Rules.CancelBuild("m"));
        Assert.Equal((1, false), Mill);

        var last = Rules.LastOperation;
        // With nothing under way the call is refused without recording an operation, so the last
        // one remains the same object.
        Assert.False(Rules.CancelBuild("m"));
        Assert.Same(last, Rules.LastOperation);
    }

    [Fact]
    public void Finished_stores_add_up_and_are_counted_once()
    {
        BuildingDynamicModel[] barns = [.. new[] { -1, 0, 5 }.Select(level => new BuildingDynamicModel
        {
            Id = $"b{level}", TemplateId = "barn", Level = level, StoredResources = 2,
        })];
        // Each barn is passed twice but counted once, by its id. The unfinished barn at level -1
        // adds no capacity, but its 2 stored units count: 3 * 2 = 6.
        Rules.SetData([.. barns, .. barns]);

        Assert.Equal((400, 6, 3), (Rules.CalculateMaxCapacity("wood"), Rules.CalculateCurrentAmount("wood"), Rules.QuantityOf("barn")));
    }
}
