namespace Gorvash.Shell.Tests;

public class UpgradeCases : RuleSuite
{
    [Fact]
    public void testBuildingUpgradeLevel()
    {
        Level(0, seconds: 60, wood: 100, gold: 10);
        Level(1, seconds: 60, wood: 100, gold: 10);
        Have(wood: 200, gold: 20);
        Done(Controller.Create(Id, Tavern), building: true, level: -1, wood: 100, gold: 10);
        Done(At(60).FinishBuild(Id), building: false, level: 0, wood: 100, gold: 10);
        Done(Controller.Build(Id, 1), building: true, level: 0, wood: 0, gold: 0);
        Done(At(120).FinishBuild(Id), building: false, level: 1, wood: 0, gold: 0);
    }

    [Fact]
    public void testUpgradeBuilding()
    {
        Level(0, seconds: 0, wood: 100, gold: 10);
        Level(1, seconds: 10, wood: 200, gold: 20, most: 2);
        Have(wood: 1000, gold: 100);
        Done(Controller.Create(Id, Tavern), building: false, level: 0);
        Done(Controller.Build(Id, 1), building: true, level: 0);
        Done(At(10).FinishBuild(Id), building: false, level: 1);
        Refused(Controller.Build(Id, 2), wood: 700, gold: 70);
    }

    [Fact]
    public void testUpgradeBuildingStillBuilding()
    {
        Level(0, seconds: 0, wood: 100, gold: 10);
        Level(1, seconds: 0, wood: 200, gold: 20, most: 2);
        Level(2, seconds: 10, wood: 200, gold: 20, most: 2);
        Have(wood: 1000, gold: 100);
        Done(Controller.Create(Id, Tavern));
        Done(Controller.Build(Id, 1));
        Done(Controller.Build(Id, 2));
        Refused(Controller.Build(Id, 2));
    }

    [Fact]
    public void testUpgrade()
    {
        Level(0, seconds: 0, wood: 100);
        Level(1, seconds: 10, wood: 100);
        Have(wood: 9999);
        Done(Controller.Create(Id, Tavern));
        Done(Controller.Build(Id, 1));
        Done(At(20).CheckBuildCompletion(Id));
        Done(Controller.FinishBuildInstantly(Id), building: false, level: 1);
    }

    [Fact]
    public void testCancelBuilding()
    {
        Level(0, seconds: 10, wood: 100, gold: 50, most: 999);
        Have(wood: 100, gold: 100);
        Done(Controller.Create(Id, Tavern), level: -1, wood: 0, gold: 50);
        Done(Controller.CancelBuild(Id), wood: 100, gold: 100);
        Assert.Null(Controller.GetData(Id));

        Level(0, seconds: 0, wood: 100, gold: 50, most: 999);
        Level(1, seconds: 10, wood: 100, gold: 50);
        Have(wood: 200, gold: 150);
        Done(Controller.Create(Id, Tavern), level: 0, wood: 100, gold: 100);
        Done(Controller.Build(Id, 1), level: 0, wood: 0, gold: 50);
        Done(Controller.CancelBuild(Id), level: 0, wood: 100, gold: 100);
    }

    [Fact]
    public void testMixedUpgradeWithNoResources()
    {
        BuildTheFirstOfTwoLevels(woodLeft: 0, goldLeft: 0);
        Done(Controller.BuildInstantly(Id, 1), building: false, level: 1, wood: 0, gold: 0, gems: 0);
    }

    [Fact]
    public void testCancelUpgrade()
    {
        BuildTheFirstOfTwoLevels(woodLeft: 100, goldLeft: 1000);
        Done(Controller.Build(Id, 1), building: true, level: 0, wood: 0, gold: 0, gems: 10);
        Done(Controller.CancelBuild(Id), building: false, level: 0, wood: 100, gold: 1000, gems: 10);
    }

    [Fact]
    public void testXpReward()
    {
        Template(Tavern).ExperienceReward = [10, 20, 0];
        BuildTheFirstOfTwoLevels(woodLeft: 100, goldLeft: 1000);
        Assert.Equal(10, Controller.LastOperation.Xp);
        Done(Controller.Build(Id, 1), building: true, level: 0, wood: 0, gold: 0, gems: 10);
        Done(At(80).FinishBuild(Id), building: false, level: 1, wood: 0, gold: 0, gems: 10);
        Assert.Equal(20, Controller.LastOperation.Xp);
    }

    [Fact]
    public void testSimpleBuild()
    {
        Have(wood: 1000);
        Template(Main).BuildCost1 = [0, 0, 0, 0, 0, 0];
        Template(Main).BuildDuration = [10, 20, 30, 40, 50, 60];
        foreach (var (level, due) in new[] { (1, 20), (2, 50), (3, 90), (4, 140), (5, 200) })
        {
            Done(Controller.Build(Main, level));
            Done(At(due).FinishBuild(Main));
        }
        Done(Controller.Create("ID1", "SIMPLE_BUILDING"));
    }

    [Fact]
    public void testMaxUpgradeWithBuild() => StopsAtTheLastLevel(level => Controller.BuildInstantly(Id, level));

    [Fact]
    public void testMaxUpgradeWithFinish() => StopsAtTheLastLevel(level =>
        Controller.Build(Id, level) && Building.Level == level - 1 && Controller.FinishBuildInstantly(Id));

    void BuildTheFirstOfTwoLevels(int woodLeft, int goldLeft)
    {
        Level(0, seconds: 40, wood: 100, gold: 1000);
        Level(1, seconds: 40, wood: 100, gold: 1000);
        Have(wood: 100 + woodLeft, gold: 1000 + goldLeft, gems: 10);
        Done(Controller.Create(Id, Tavern), building: true, level: -1, woodLeft, goldLeft, gems: 10);
        Done(At(40).FinishBuild(Id), building: false, level: 0, woodLeft, goldLeft, gems: 10);
    }

    void StopsAtTheLastLevel(Func<int, bool> upgradeTo)
    {
        for (var level = 0; level < 3; level++) Level(level, seconds: 60);
        Have(gems: 100);
        Done(Controller.Create(Id, Tavern), level: -1);
        Done(Controller.FinishBuildInstantly(Id), level: 0);
        Done(upgradeTo(1), level: 1);
        Done(upgradeTo(2), level: 2);
        Refused(upgradeTo(3), level: 2);
        Assert.Equal(207, Controller.LastOperation.ErrorCode);
    }
}
