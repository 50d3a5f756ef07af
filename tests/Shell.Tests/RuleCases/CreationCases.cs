namespace Gorvash.Shell.Tests;

public class CreationCases : RuleSuite
{
    [Fact]
    public void testCreateBuildingInvalidId()
    {
        Level(0, seconds: 0, wood: 100, gold: 10);
        Have(wood: 150, gold: 15);
        Refused(Controller.Create("01", Tavern), wood: 150, gold: 15);
    }

    [Fact]
    public void testCreateBuildingUsedId()
    {
        Level(0, seconds: 0, wood: 100, gold: 10);
        Have(wood: 250, gold: 25);
        Done(Controller.Create(Id, Tavern), wood: 150, gold: 15);
        Refused(Controller.Create(Id, Tavern), wood: 150, gold: 15);
        Assert.Equal(ErrorCodes.BuildingUsedId, Controller.LastOperation.ErrorCode);
    }

    [Fact]
    public void testCreateBuildingWithNoTime() => CreateAtOnce(wood: 150, gold: 15);

    [Fact]
    public void testCreationWithNoTime()
    {
        CreateAtOnce(wood: 150, gold: 15);
        Refused(Controller.FinishBuild(Id), level: 0);
    }

    [Fact]
    public void testCreation()
    {
        Level(0, seconds: 10, wood: 100, gold: 50);
        Have(wood: 500, gold: 100);
        Done(Controller.Create(Id, Tavern), building: true, level: -1, wood: 400);
        Assert.Equal(0, Building.StoredResources);
        Done(At(10).FinishBuild(Id), level: 0);
    }

    [Fact]
    public void testCreateVarious()
    {
        Level(0, seconds: 10, wood: 100, gold: 10, most: 2);
        Have(wood: 300, gold: 30);
        Done(Controller.Create("building_01", Tavern));
        Done(At(10).FinishBuild("building_01"));
        Done(Controller.Create("building_02", Tavern));
        Done(At(20).FinishBuild("building_02"));
        Refused(Controller.Create("building_03", Tavern), wood: 100, gold: 10);
    }

    [Fact]
    public void testCreateBuildingWithTime()
    {
        Level(0, seconds: 60, wood: 100, gold: 10);
        Have(wood: 150, gold: 15);
        Done(Controller.Create(Id, Tavern), building: true, wood: 50, gold: 5);
        Assert.Equal(60, Controller.CalculateBuildRemainingTime(Id, 0));

        foreach (var (clock, finishes, remaining) in new[] { (0, false, 60), (30, false, 30), (60, true, 0), (90, false, 0) })
        {
            Assert.Equal(finishes, At(clock).FinishBuild(Id));
            Assert.Equal(remaining > 0, Building.IsBuilding);
            Assert.Equal(remaining, Controller.CalculateBuildRemainingTime(Id, 0));
        }
    }

    [Fact]
    public void testCheckFinished()
    {
        Template(Tavern).BuildDuration[0] = 2;
        HaveThePriceOf(Tavern);
        Done(Controller.Create(Id, Tavern));
        Done(At(5).CheckBuildCompletion(Id));
        Done(Controller.FinishBuildInstantly(Id), building: false, level: 0);
        Assert.Equal((0, 5), (Building.StoredResources, Building.LastProductionTime));
    }

    [Fact]
    public void testCheckUnfinished()
    {
        Level(0, seconds: 10, wood: 100);
        Have(wood: 200);
        Done(Controller.Create(Id, Tavern));
        Refused(At(5).CheckBuildCompletion(Id), building: true, level: -1);
        Assert.Equal(0, Building.StoredResources);
    }

    [Fact]
    public void testBuildWithNoTime()
    {
        CreateAtOnce(wood: 250, gold: 25);
        Level(1, seconds: 0, wood: 100, gold: 10);
        Done(Controller.Build(Id, 1), building: false, wood: 50, gold: 5);
    }

    [Fact]
    public void testBuildWithMixedTime()
    {
        CreateAtOnce(wood: 250, gold: 25);
        Level(1, seconds: 10, wood: 100, gold: 10);
        Done(Controller.Build(Id, 1), building: true, wood: 50, gold: 5);
        Done(At(10).FinishBuild(Id), building: false, wood: 50, gold: 5);
    }

    [Fact]
    public void testClear()
    {
        Level(0, seconds: 60);
        Done(Controller.Create(Id, Tavern), level: -1);
        Controller.Clear();
        Assert.Null(Controller.GetTemplate(Tavern));
        Assert.Null(Controller.GetData(Id));
    }

    void CreateAtOnce(int wood, int gold)
    {
        Level(0, seconds: 0, wood: 100, gold: 10);
        Have(wood, gold);
        Done(Controller.Create(Id, Tavern), building: false, wood: wood - 100, gold: gold - 10);
    }
}
