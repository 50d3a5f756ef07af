namespace Gorvash.Shell.Tests;

public class InstantCases : RuleSuite
{
    /// <summary>Each of the two levels is worth ten gems.</summary>
    public InstantCases()
    {
        Level(0, seconds: 40, wood: 100, gold: 1000);
        Level(1, seconds: 40, wood: 100, gold: 1000);
    }

    [Fact]
    public void testInstantBuilding()
    {
        Level(0, seconds: 10, wood: 100, most: 999);
        Have(wood: 99999, gems: 500);
        Done(Controller.CreateInstantly("first", Tavern), gems: 498);
        Resources.Set("gems", 500);
        Done(Controller.BuildInstantly("first", 0), gems: 498);

        Template(Tavern).BuildDuration[0] = 0;
        Resources.Set("gems", 500);
        Done(Controller.Create("second", Tavern));
        Refused(Controller.FinishBuildInstantly("second"), gems: 500);
        Done(Controller.CreateInstantly(Id, Tavern), building: false, level: 0, gems: 499);

        Template(Tavern).BuildDuration[1] = 0;
        Resources.Set("gems", Controller.CalculateBuildPremiumCost(Id, 1));
        Done(Controller.BuildInstantly(Id, 1), gems: 0);
    }

    [Fact]
    public void testInstantlyCreationOnlyPremium() => Create(wood: 0, gold: 0, gems: 10);

    [Fact]
    public void testInstantlyCreationWithRegularResources() => Create(wood: 100, gold: 1000, gems: 10);

    [Fact]
    public void testInstantlyCreationWithNoResources()
    {
        Have(wood: 100, gold: 1000, gems: 5);
        Refused(Controller.CreateInstantly(Id, Tavern), wood: 100, gold: 1000, gems: 5);
        Assert.Null(Controller.GetData(Id));
    }

    [Fact]
    public void testInstantlyUpgradeWithOnlyPremium()
    {
        Create(wood: 0, gold: 0, gems: 20);
        Done(Controller.BuildInstantly(Id, 1), building: false, level: 1, wood: 0, gold: 0, gems: 0);
    }

    [Fact]
    public void testInstantlyUpgradeWithRegularResources()
    {
        Create(wood: 200, gold: 2000, gems: 20);
        Done(Controller.BuildInstantly(Id, 1), building: false, level: 1, wood: 200, gold: 2000, gems: 0);
    }

    [Fact]
    public void testInstantlyUpgradeWithNoResources()
    {
        Create(wood: 200, gold: 2000, gems: 10);
        Refused(Controller.BuildInstantly(Id, 1), building: false, level: 0, wood: 200, gold: 2000, gems: 0);
    }

    void Create(int wood, int gold, int gems)
    {
        Have(wood, gold, gems);
        Done(Controller.CreateInstantly(Id, Tavern), building: false, level: 0, wood, gold, gems - 10);
    }
}
