namespace Gorvash.Shell.Tests;

public class ProductionCases : RuleSuite
{
    [Theory]
    [InlineData(0, 3600, 10)]
    [InlineData(0, 7200, 20)]
    [InlineData(3600, 7200, 10)]
    [InlineData(0, 0, 0)]
    [InlineData(0, 360, 1)]
    public void testRegularProduction(int since, int clock, double units) =>
        Assert.Equal(units, BuildingsController.CalculateRegularProduction(rate: 10, since, clock));

    [Theory]
    [InlineData(0, 0, 3600, 10)]
    [InlineData(0, 7200, 3600, 0)]
    [InlineData(0, 0, 3601, 10)]
    [InlineData(4000, 0, 10000, 0)]
    [InlineData(0, 0, 1800, 5)]
    [InlineData(1800, 0, 2160, 1)]
    [InlineData(1800, 0, 10000, 5)]
    public void testBoostedProduction(int since, int boostStart, int clock, double units) =>
        Assert.Equal(units, BuildingsController.CalculateBoostedProduction(rate: 10, since, boostStart, 3600, factor: 2, clock));

    [Theory]
    [InlineData(0, 1800, 5)]
    [InlineData(0, 3600, 15)]
    [InlineData(0, 5400, 20)]
    [InlineData(0, 7200, 25)]
    [InlineData(1800, 3600, 10)]
    [InlineData(1800, 7200, 20)]
    [InlineData(3600, 7200, 10)]
    public void testTotalProduction(int since, int clock, double units) =>
        Assert.Equal(units, BuildingsController.CalculateProduction(rate: 10, since, boostStart: 1800, 1800, factor: 2, clock));

    [Fact]
    public void testProduction()
    {
        Produces("gold", perHour: 10, storage: 20);
        Finished(Tavern);
        foreach (var (clock, units) in new[] { (0, 0), (1800, 5), (3600, 5), (18000, 20), (18360, 1) })
        {
            Gives(units, At(clock).ProduceResources(Id), stored: units);
            Gives(units, Controller.CollectResources(Id), stored: 0);
        }
    }

    [Fact]
    public void testProductionPrecision()
    {
        Produces("gold", perHour: 2, storage: 10);
        Finished(Tavern);
        Gives(1, At(2700).ProduceResources(Id), stored: 1);
        Gives(1, At(3600).ProduceResources(Id), stored: 2);
    }

    [Fact]
    public void testCombinedProduction()
    {
        Produces("lives", perHour: 2, storage: 5, of: "LIFE_MINE");
        Template("LIFE_MINE").BuildDuration[0] = 10;
        Resources.Set("lives", 5);
        Finished("LIFE_MINE");
        Harvests(0, clock: 0);
        Gives(0, At(1800).ProduceCombinedResources(Id), stored: 0);

        Resources.Set("lives", 0);
        Harvests(1, clock: 1800);
        Harvests(1, clock: 3600);
        Assert.Equal(2, Resources.Get("lives"));
        Harvests(3, clock: 18000);
    }

    [Fact]
    public void testCombinedProductionFail()
    {
        DigTheWell(lives: 0);
        Harvests(30, clock: 3600);
        Resources.Store("lives", 30);
        Harvests(0, clock: 3600);
        Harvests(0, clock: 3780);
    }

    [Fact]
    public void testCombinedProductionWhenFull()
    {
        DigTheWell(lives: 60);
        Harvests(0, clock: 3600);
        Resources.Spend("lives", 3);
        Harvests(0, clock: 3600);
    }

    [Fact]
    public void testProduceWhileCreating()
    {
        BeginTavern(perHour: 60, storage: 60);
        Gives(0, At(30).ProduceResources(Id), stored: 0);
        Resources.Set("gems", Controller.CalculateFinishPremiumCost(Id, 0));
        Done(Controller.FinishBuildInstantly(Id), building: false, level: 0);
        Gives(0, Controller.ProduceResources(Id), stored: 0);
        Gives(30, At(1830).ProduceResources(Id), stored: 30);
    }

    [Fact]
    public void testProductionWithCorruptedBuilding()
    {
        BeginTavern(perHour: 60, storage: 60);
        Building.IsBuilding = false;
        Gives(0, At(3600).ProduceResources(Id), stored: 0);
    }

    [Fact]
    public void testCapacity()
    {
        BeginTavern(perHour: 0, storage: 60);
        Assert.Equal(0, Controller.CalculateMaxCapacity("gold"));
        Done(At(60).FinishBuild(Id), building: false, level: 0);
        Assert.Equal(60, Controller.CalculateMaxCapacity("gold"));

        Level(1, seconds: 60);
        Produces("gold", perHour: 0, storage: 120, level: 1);
        Done(Controller.Build(Id, 1), building: true, level: 0);
        Assert.Equal(60, Controller.CalculateMaxCapacity("gold"));
        Done(At(120).FinishBuild(Id), building: false, level: 1);
        Assert.Equal(120, Controller.CalculateMaxCapacity("gold"));
    }

    [Fact]
    public void testRemoveResources()
    {
        BeginTavern(perHour: 100, storage: 100);
        Done(At(60).FinishBuild(Id), level: 0);
        Gives(100, At(3660).ProduceResources(Id), stored: 100);
        Gives(40, Controller.RemoveResources(Id, 40), stored: 60);
        Gives(60, Controller.RemoveResources(Id, 100), stored: 0);
    }

    void Finished(string templateId)
    {
        HaveThePriceOf(templateId);
        Resources.Set("gems", Resources.CalculateConversionToPremium("time", Template(templateId).BuildDuration[0]));
        Done(Controller.Create(Id, templateId));
        Done(Controller.FinishBuildInstantly(Id));
    }

    void BeginTavern(int perHour, int storage)
    {
        Level(0, seconds: 60);
        Produces("gold", perHour, storage);
        Done(Controller.Create(Id, Tavern), building: true, level: -1);
    }

    void DigTheWell(int lives)
    {
        Level(0, seconds: 0, of: "EMBER_WELL");
        Produces("lives", perHour: 30, storage: 60, of: "EMBER_WELL");
        Resources.Set("lives", lives);
        Done(Controller.Create(Id, "EMBER_WELL"));
        Harvests(0, clock: 0);
    }

    void Harvests(int units, int clock)
    {
        Gives(units, At(clock).ProduceCombinedResources(Id), stored: units);
        Assert.Equal(200, Controller.LastOperation.ErrorCode);
        Gives(units, Controller.CollectResources(Id), stored: 0);
    }
}
