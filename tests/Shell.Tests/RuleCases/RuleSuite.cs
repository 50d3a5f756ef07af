namespace Gorvash.Shell.Tests;

/// <summary>
/// The rule cases compare the rules with fixed results, on which client and server both rely. Each starts at clock 0 with an empty
/// warehouse, a finished main building and the builders' guild, and changes templates as it needs.
/// </summary>
public abstract class RuleSuite
{
    protected const string Main = "MAIN_BUILDING", Tavern = "TAVERN";

    /// <summary>The building that a case looks at.</summary>
    protected const string Id = "Test_Building_01";

    protected RuleSuite()
    {
        Resources.Init(Fixture("resources.json"));
        Controller.Init(Fixture("buildings.json"));

        Template(Main).BuildDuration[0] = 0;
        HaveThePriceOf(Main);
        Assert.True(Controller.Create(Main, Main));
        Assert.True(Controller.Create("BUILDERS_GUILD", "BUILDERS_GUILD"));
    }

    private protected BuildingsController Controller { get; } = new();

    protected ResourcesWarehouse Resources => Controller.Resources;

    protected BuildingDynamicModel Building => Controller.GetData(Id)!;

    protected BuildingStaticModel Template(string id) => Controller.GetTemplate(id)!;

    private protected BuildingsController At(int clock)
    {
        Controller.UpdateTime(clock);
        return Controller;
    }

    /// <summary>Sets the building time and the price of a level, and how many such buildings the main building's level allows.</summary>
    protected void Level(int level, int seconds, int wood = 0, int gold = 0, int most = 1, string of = Tavern)
    {
        var template = Template(of);
        template.BuildDuration[level] = seconds;
        template.BuildResource1[level] = wood > 0 ? "wood" : "none";
        template.BuildCost1[level] = wood;
        template.BuildResource2[level] = gold > 0 ? "gold" : "none";
        template.BuildCost2[level] = gold;
        template.MaxPerMainBuildingLevel[level] = most;
    }

    protected void Produces(string resource, int perHour, int storage, int level = 0, string of = Tavern)
    {
        var template = Template(of);
        template.ResourceProduced[level] = resource;
        template.ResourceProduction[level] = perHour;
        template.ResourceStorage[level] = storage;
    }

    protected void Have(int wood = 0, int gold = 0, int gems = 0, int builder = 0)
    {
        Resources.Set("wood", wood);
        Resources.Set("gold", gold);
        Resources.Set("gems", gems);
        Resources.Set("builder", builder);
    }

    protected void HaveThePriceOf(string templateId)
    {
        var template = Template(templateId);
        Resources.Set(template.BuildResource1[0], template.BuildCost1[0]);
        Resources.Set(template.BuildResource2[0], template.BuildCost2[0]);
    }

    /// <summary>Asserts that an operation has succeeded, and that the values that aren't null are as given now.</summary>
    protected void Done(bool result, bool? building = null, int? level = null,
        int? wood = null, int? gold = null, int? gems = null, int? builder = null)
    {
        Assert.True(result, Controller.LastOperation.Message);
        Left(building, level, wood, gold, gems, builder);
    }

    protected void Refused(bool result, bool? building = null, int? level = null,
        int? wood = null, int? gold = null, int? gems = null, int? builder = null)
    {
        Assert.False(result);
        Left(building, level, wood, gold, gems, builder);
    }

    /// <summary>Asserts which amount an operation gave, and how much is left in the building's store.</summary>
    protected void Gives(int expected, int result, int stored) => Assert.Equal((expected, stored), (result, Building.StoredResources));

    void Left(bool? building, int? level, int? wood, int? gold, int? gems, int? builder)
    {
        if (building is not null) Assert.Equal(building, Building.IsBuilding);
        if (level is not null) Assert.Equal(level, Building.Level);

        foreach (var (resource, amount) in new[] { ("wood", wood), ("gold", gold), ("gems", gems), ("builder", builder) })
            if (amount is { } expected) Assert.Equal((resource, expected), (resource, Resources.Get(resource)));
    }

    static string Fixture(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "RuleCases", name));
}
