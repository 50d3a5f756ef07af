/*
 * Carries out, on the server, the commands that create, upgrade, finish and cancel buildings. Each
 * class hands its wire call to `BuildingCommand` and overrides `Operate`, which runs one operation
 * of `BuildingsController` on a building id and returns whether it succeeded. A failed operation
 * returns false, while cancelling where nothing is under construction throws a `Refusal`.
 */
namespace Gorvash.Server;

sealed class CreateMainBuilding() : BuildingCommand(Wire.Buildings.CreateMainBuilding)
{
    /// <summary>
    /// The id comes from the rules and not from the call, and `Operate` uses its id as the template
    /// id too.
    /// </summary>
    protected override string BuildingOf(Call call, BuildingsController rules) => rules.MainBuildingId;

    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.Create(id, templateId: id);
}

sealed class CreateBuilding() : BuildingCommand(Wire.Buildings.Create)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.Create(id, TemplateFor(call, rules, id));
}

sealed class CreateBuildingInstantly() : BuildingCommand(Wire.Buildings.CreateInstantly)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) =>
        rules.CreateInstantly(id, TemplateFor(call, rules, id));
}

sealed class UpgradeBuilding() : BuildingCommand(Wire.Buildings.LevelUp)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.Build(id, NextLevel(rules, id));
}

sealed class UpgradeBuildingInstantly() : BuildingCommand(Wire.Buildings.LevelUpInstantly)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.BuildInstantly(id, NextLevel(rules, id));
}

sealed class FinishBuilding() : BuildingCommand(Wire.Buildings.FinishLevelUp)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.FinishBuild(id);
}

sealed class FinishBuildingInstantly() : BuildingCommand(Wire.Buildings.FinishLevelUpInstantly)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.FinishBuildInstantly(id);
}

/// <summary>
/// An unknown id gives null, which doesn't match the pattern, so it goes on to `CancelBuild` and
/// isn't refused here.
/// </summary>
sealed class CancelBuilding() : BuildingCommand(Wire.Buildings.CancelLevelUp)
{
    // With nothing to cancel, the rules give no reason.
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.GetData(id) is { IsBuilding: false }
        ? throw new Refusal(ErrorCodes.BuildingStateInvalid, "nothing is being built there")
        : rules.CancelBuild(id);
}
