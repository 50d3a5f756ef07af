/*
 * Checks how a building turns elapsed time into resources, with its own store or the shared
 * warehouse, and with a paid boost. Farm sets up one building and ProduceAt moves the clock before
 * producing. Rates are per hour and times are in seconds, starting from 0.
 */
namespace Gorvash.Shell.Tests;

public sealed class ProductionTests : Town
{
    /// <summary>
    /// Returns the model that the rules themselves work on, so tests can read its clock and store
    /// later or change its level. With ownStore the farm fills a store of its own; otherwise its
    /// hay goes to the warehouse.
    /// </summary>
    BuildingDynamicModel Farm(int rate, int storage, bool ownStore, int boostDuration = 0)
    {
        Rules.SetTemplates([new BuildingStaticModel
        {
            Id = "farm", ResourceProduced = ["hay"], ResourceProduction = [rate], ResourceStorage = [storage], ProduceWhenFull = ownStore,
            BoostCost = [30], BoostDuration = boostDuration, BoostFactor = 2,
        }]);
        Rules.SetData([new BuildingDynamicModel { Id = "f", TemplateId = "farm" }]);
        return Rules.GetData("f")!;
    }

    int ProduceAt(int time)
    {
        Rules.UpdateTime(time);
        return Rules.ProduceResources("f");
    }

    /// <summary>
    /// The boost runs from 1800 to 3600 and doubles a rate of 10. From 0 to 7200 this gives 5
    /// before it, 10 during it and 10 after it, 25 in all. Starting at 2700 leaves 900 boosted
    /// seconds, which give 5.
    /// </summary>
    [Theory]
    [InlineData(0, 1800, 5)]
    [InlineData(0, 3600, 15)]
    [InlineData(0, 7200, 25)]
    [InlineData(2700, 3600, 5)]
    [InlineData(3600, 7200, 10)]
    public void A_boost_doubles_only_its_own_window(int since, int now, double expected) =>
        Assert.Equal(expected, BuildingsController.CalculateProduction(10, since, 1800, 1800, 2, now), precision: 9);

    [Fact]
    public void A_fraction_of_a_unit_stays_owed()
    {
        var farm = Farm(rate: 2, storage: 10, ownStore: true);

        // A unit takes 1800 seconds, so 2700 give one and a half. The clock moves only to 1800,
        // which keeps the half, and the next 900 seconds complete the second unit.
        Assert.Equal((1, 1800), (ProduceAt(2700), farm.LastProductionTime));
        Assert.Equal(1, ProduceAt(3600));
        // No more is removed than the store holds, and a negative amount removes nothing.
        Assert.Equal((2, -2), (Rules.RemoveResources("f", 10), Rules.LastOperation.Moved[0].Amount));
        Assert.Equal((0, 0), (Rules.RemoveResources("f", -5), farm.StoredResources));
    }

    [Fact]
    public void Collecting_a_full_store_drops_what_did_not_fit()
    {
        Farm(rate: 10, storage: 20, ownStore: true);

        // Five hours would give 50, but only 20 fit. The other 30 are lost.
        Assert.Equal((20, 20, 20), (ProduceAt(18000), Rules.CollectResources("f"), Rules.Resources.Get("hay")));
        // Only 360 seconds count here, which is one unit. Had the surplus been kept as unused
        // time, far more would appear.
        Assert.Equal(1, ProduceAt(18360));
    }

    [Fact]
    public void A_full_store_never_moves_the_clock_further_back()
    {
        var farm = Farm(rate: 10_000, storage: 5, ownStore: true);

        // Each call yields far more than the 5 that fit. Repeating it at the same second must not
        // push the clock below 0.
        for (var call = 0; call < 100; call++) ProduceAt(1000);

        Assert.Equal((5, 0), (farm.StoredResources, farm.LastProductionTime));
    }

    [Fact]
    public void A_shared_store_waits_for_room_in_the_warehouse()
    {
        Farm(rate: 2, storage: 5, ownStore: false);
        Rules.Resources.Set("hay", 5);

        // The warehouse already holds the 5 that fit, so nothing is produced and the time is not
        // used up. Once it is empty, the same two hours give 4.
        Assert.Equal((0, 202), (ProduceAt(7200), Code));
        Assert.Equal(0, Rules.ProduceCombinedResources("f"));
        Rules.Resources.Set("hay", 0);
        Assert.Equal(4, Rules.ProduceCombinedResources("f"));
    }

    /// <summary>
    /// A building still at level -1 is not finished, so the elapsed time yields nothing.
    /// </summary>
    [Fact]
    public void Nothing_is_produced_before_the_first_level()
    {
        Farm(rate: 2, storage: 5, ownStore: true).Level = -1;

        Assert.Equal((0, 216), (ProduceAt(7200), Code));
    }

    [Fact]
    public void A_boost_is_paid_once_and_lasts_through_its_last_second()
    {
        Farm(rate: 2, storage: 5, ownStore: true, boostDuration: 60);
        Rules.UpdateTime(100);
        Assert.Equal((true, 20), (Rules.BoostProduction("f"), Stock.Gems));
        // A second boost while one is running is refused before any payment, so the 60 seconds are
        // not extended.
        Assert.Equal((false, 202, 60), (Rules.BoostProduction("f"), Code, Rules.CalculateRemainingBoostTime("f")));

        // The boost began at 100 and lasts 60 seconds: 160 still belongs to it, 161 does not.
        Rules.UpdateTime(160);
        Assert.True(Rules.UpdateBoostState("f"));
        Rules.UpdateTime(161);
        Assert.False(Rules.UpdateBoostState("f"));
        // The boost is over, but the 20 gems left do not cover the 30 it costs, hence a different
        // code from the refusal above.
        Assert.Equal((false, 201), (Rules.BoostProduction("f"), Code));
    }
}
