/*
 * Lets the server produce in a building, collect from it and boost it, with one command for each.
 */
namespace Gorvash.Server;

sealed class ProduceInBuilding() : BuildingCommand(Wire.Buildings.Produce)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => Produce(rules, id);
}

sealed class CollectFromBuilding() : BuildingCommand(Wire.Buildings.Collect)
{
    protected override bool Operate(Call call, BuildingsController rules, string id)
    {
        // Production is brought up to date before collecting. If that fails, the reply gets no
        // amount.
        if (!Produce(rules, id)) return false;

        call.Reply[Wire.Buildings.Collected] = rules.CollectResources(id);
        // The collecting call returns the amount, so its success is read from `LastOperation`.
        return rules.LastOperation.Success;
    }
}

sealed class BoostBuilding() : BuildingCommand(Wire.Buildings.Boost)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.BoostProduction(id);
}
