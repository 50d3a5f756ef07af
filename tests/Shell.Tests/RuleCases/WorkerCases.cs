namespace Gorvash.Shell.Tests;

public class WorkerCases : RuleSuite
{
    public WorkerCases()
    {
        Level(0, seconds: 10, wood: 100);
        Level(1, seconds: 20, wood: 200);
        Template(Tavern).WorkerRequired = "builder";
    }

    [Fact]
    public void testWorkerRequiredForCreate() => CreateAndFinish(wood: 100, gems: 0);

    [Fact]
    public void testWorkerRequiredForCreateFail()
    {
        Have(wood: 100);
        Refused(Controller.Create(Id, Tavern), wood: 100, builder: 0);
        Assert.Equal(217, Controller.LastOperation.ErrorCode);
    }

    [Fact]
    public void testWorkerRequiredForCreateInstant()
    {
        Have(wood: 100, gems: 2, builder: 1);
        Done(Controller.CreateInstantly(Id, Tavern), wood: 100, gems: 0, builder: 1);
    }

    [Fact]
    public void testWorkerNotRequiredForCreateInstant()
    {
        Have(wood: 100, gems: 2);
        Done(Controller.CreateInstantly(Id, Tavern), wood: 100, gems: 0, builder: 0);
    }

    [Fact]
    public void testWorkerRequiredForBuild()
    {
        CreateAndFinish(wood: 300, gems: 0);
        Done(Controller.Build(Id, 1), wood: 0, builder: 0);
        Done(At(30).FinishBuild(Id), wood: 0, builder: 1);
    }

    [Fact]
    public void testWorkerRequiredForBuildInstant()
    {
        CreateAndFinish(wood: 300, gems: 4);
        Done(Controller.BuildInstantly(Id, 1), wood: 200, gems: 0, builder: 1);
    }

    [Fact]
    public void testWorkerRequiredForFinishInstant()
    {
        CreateAndFinish(wood: 300, gems: 1);
        Done(Controller.Build(Id, 1), wood: 0, gems: 1, builder: 0);
        Done(At(20).FinishBuildInstantly(Id), wood: 0, gems: 0, builder: 1);
    }

    [Fact]
    public void testFreeCreate()
    {
        Have(wood: 300, builder: 1);
        Done(Controller.Create(Id, Tavern, spendResources: false), wood: 300, builder: 0);
        Done(At(10).FinishBuild(Id), wood: 300, builder: 1);
    }

    [Fact]
    public void testFreeCreateInstantly() => CreateForFree();

    [Fact]
    public void testFreeBuild()
    {
        CreateForFree();
        Done(Controller.Build(Id, 1, spendResources: false), wood: 300, gems: 2, builder: 0);
        Done(At(20).FinishBuild(Id), wood: 300, gems: 2, builder: 1);
    }

    [Fact]
    public void testFreeBuildInstantly()
    {
        CreateForFree();
        Done(Controller.BuildInstantly(Id, 1, spendResources: false), wood: 300, gems: 2, builder: 1);
    }

    [Fact]
    public void testFreeFinishInstantly()
    {
        CreateForFree();
        Done(Controller.Build(Id, 1), wood: 100, gems: 2, builder: 0);
        Done(At(10).FinishBuildInstantly(Id, spendResources: false), wood: 100, gems: 2, builder: 1);
    }

    [Fact]
    public void testCreateInstantlyWhileCreating()
    {
        Level(0, seconds: 10, wood: 100, most: 2);
        Have(wood: 300, gems: 2, builder: 1);
        Done(Controller.Create("other", Tavern), builder: 0);
        Done(Controller.CreateInstantly(Id, Tavern), building: false, builder: 0);
    }

    [Fact]
    public void testBuildInstantlyWhileBuilding()
    {
        Level(0, seconds: 10, wood: 100, most: 2);
        Level(1, seconds: 10, wood: 200, most: 2);
        Have(wood: 400, gems: 4, builder: 1);
        Done(Controller.Create("other", Tavern), builder: 0);
        Done(At(10).FinishBuild("other"), builder: 1);
        Done(Controller.Create(Id, Tavern), building: true, builder: 0);
        Done(At(20).FinishBuild(Id), building: false, builder: 1);
        Done(Controller.Build("other", 1), builder: 0);
        Assert.True(Controller.GetData("other")!.IsBuilding);
        Done(Controller.BuildInstantly(Id, 1), building: false, builder: 0);
    }

    void CreateAndFinish(int wood, int gems)
    {
        Have(wood, gems: gems, builder: 1);
        Done(Controller.Create(Id, Tavern), wood: wood - 100, gems: gems, builder: 0);
        Done(At(10).FinishBuild(Id), wood: wood - 100, gems: gems, builder: 1);
    }

    void CreateForFree()
    {
        Have(wood: 300, gems: 2, builder: 1);
        Done(Controller.CreateInstantly(Id, Tavern, spendResources: false), wood: 300, gems: 2, builder: 1);
    }
}
