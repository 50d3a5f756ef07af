/*
 * Answers the client's building calls on the server. For each call, `Run` loads a fresh
 * `BuildingsController` with the content, the player's buildings and balances, lets the subclass
 * operate on it, and then copies the outcome back to the player. A subclass supplies only the
 * path, the operation and, if need be, the building's id. Operations that the rules turn down
 * become a `Refusal`.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>Runs the shared rules on the player's buildings and balances, with the server's own time, level and price.</summary>
abstract class BuildingCommand(string path) : PlayerCommand(path)
{
    /// <summary>
    /// The order matters: the balances and the experience are copied back only after `Operate` has
    /// succeeded, so a refused call neither charges nor rewards the player.
    /// </summary>
    public sealed override void Run(Call call, Server.Player player)
    {
        var rules = RulesFor(call, player);
        var id = BuildingOf(call, rules);
        // Comes before the operation so that it works with the boost as it stands at the call's
        // time.
        rules.UpdateBoostState(id);
        if (!Operate(call, rules, id)) throw new Refusal(rules.LastOperation.ErrorCode, "the building rules forbid it");

        player.Data.MainCharacter.Xp += rules.LastOperation.Xp;
        // `ToList` takes a snapshot of the keys, so that writing to the account can't disturb the
        // loop over it.
        foreach (var resource in player.Account.Resources.Keys.ToList()) player.Account.Resources[resource] = rules.Resources.Get(resource);
        // The rules decide whether the building still exists. If they hold nothing under the id
        // after the operation, the player's record goes too.
        if (rules.GetData(id) is { } building) player.Data.Buildings[id] = building;
        else player.Data.Buildings.Remove(id);

        call.Reply[Wire.Buildings.BuildingId] = id;

        // The client has already paid, at the price by its own clock. The account in the reply corrects that.
        call.Reply.IncludeAccount();
    }

    /// <summary>
    /// By default the client names the building. `CreateMainBuilding` overrides this, since there
    /// the id is fixed.
    /// </summary>
    protected virtual string BuildingOf(Call call, BuildingsController rules) => call.Parameters.Key(Wire.Buildings.Id);

    /// <summary>
    /// False makes `Run` refuse with the error code of the rules' last operation. Where the rules
    /// record no reason, an implementation throws its own `Refusal`, as `CancelBuilding` does.
    /// </summary>
    protected abstract bool Operate(Call call, BuildingsController rules, string id);

    /// <summary>
    /// Returns the template that the call names. The main building is recognised by its id, and exempt from all limits.
    /// So no other template may have that id.
    /// </summary>
    protected static string TemplateFor(Call call, BuildingsController rules, string id)
    {
        // The two comparisons must agree: both main or both not. The main id with another template
        // would escape the limits, and the main template under another id would make a second main
        // building.
        var template = call.Parameters.Text(Wire.Buildings.Template);
        return (id == rules.MainBuildingId) == (template == rules.MainBuildingId)
            ? template
            : throw new Refusal(ErrorCodes.BuildingsInvalidId, "the main building's id and template go together");
    }

    /// <summary>
    /// The level comes from the server's record, so a client can't skip any: level 2 gives 3. A
    /// building that doesn't exist gives 1, and the rules are left to judge that.
    /// </summary>
    protected static int NextLevel(BuildingsController rules, string id) => (rules.GetData(id)?.Level ?? 0) + 1;

    /// <summary>
    /// Lets a building produce. Returns false only if it doesn't exist: one that produces nothing may still hold something.
    /// </summary>
    protected static bool Produce(BuildingsController rules, string id)
    {
        if (rules.GetData(id) is not { } building) return false;

        // The result is dropped on purpose, because producing nothing is no failure here. A
        // template that is missing or doesn't set `ProduceWhenFull` takes the combined way.
        _ = rules.GetTemplate(building.TemplateId)?.ProduceWhenFull == true
            ? rules.ProduceResources(id)
            : rules.ProduceCombinedResources(id);
        return true;
    }

    /// <summary>
    /// A new controller for each call keeps one player's buildings and balances out of another's.
    /// </summary>
    static BuildingsController RulesFor(Call call, Server.Player player)
    {
        var rules = new BuildingsController();
        // Durations, boosts and production are thus reckoned at the server's time for this call
        // and not at a time that the client sends.
        rules.UpdateTime(call.Now);
        rules.SetTemplates(call.Content.Model.buildings.Values);
        rules.SetData(player.Data.Buildings.Values);
        // Introduces the content's resources first; the loop below then sets the player's own
        // balances on them.
        rules.Resources.InitWithArray(call.Content.Model.resources.Values);
        foreach (var (resource, amount) in player.Account.Resources) rules.Resources.Set(resource, amount);
        return rules;
    }
}

sealed class CreateMainBuilding() : BuildingCommand(Wire.Buildings.CreateMainBuilding)
{
    protected override string BuildingOf(Call call, BuildingsController rules) => rules.MainBuildingId;

    /// <summary>
    /// The main building's id is also its template's id, so there is nothing from the client to
    /// check with `TemplateFor`.
    /// </summary>
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.Create(id, templateId: id);
}

sealed class CreateBuilding() : BuildingCommand(Wire.Buildings.Create)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.Create(id, TemplateFor(call, rules, id));
}

sealed class CreateBuildingInstantly() : BuildingCommand(Wire.Buildings.CreateInstantly)
{
    /// <summary>
    /// Makes the same check of id and template as the timed way, since paying to skip the wait
    /// mustn't get round it.
    /// </summary>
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
/// The pattern matches only a building that exists and is idle. A missing one goes on to
/// `CancelBuild`, and if that fails, `Run` refuses.
/// </summary>
sealed class CancelBuilding() : BuildingCommand(Wire.Buildings.CancelLevelUp)
{
    // If nothing is being built, the rules don't record a reason.
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.GetData(id) is { IsBuilding: false }
        ? throw new Refusal(ErrorCodes.BuildingStateInvalid, "nothing is being built there")
        : rules.CancelBuild(id);
}

sealed class ProduceInBuilding() : BuildingCommand(Wire.Buildings.Produce)
{
    /// <summary>
    /// Succeeds for any building that exists, even if nothing was produced.
    /// </summary>
    protected override bool Operate(Call call, BuildingsController rules, string id) => Produce(rules, id);
}

sealed class CollectFromBuilding() : BuildingCommand(Wire.Buildings.Collect)
{
    protected override bool Operate(Call call, BuildingsController rules, string id)
    {
        // Producing first brings the store up to the present second, so that the collection
        // includes what has been made since the last production.
        if (!Produce(rules, id)) return false;

        call.Reply[Wire.Buildings.Collected] = rules.CollectResources(id);
        // `CollectResources` returns an amount, which doesn't tell whether it succeeded, so the
        // answer comes from the operation's own record.
        return rules.LastOperation.Success;
    }
}

sealed class BoostBuilding() : BuildingCommand(Wire.Buildings.Boost)
{
    protected override bool Operate(Call call, BuildingsController rules, string id) => rules.BoostProduction(id);
}
