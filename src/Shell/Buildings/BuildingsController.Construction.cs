/*
 * Takes a building from placement through its builds to its removal. A level of -1 marks one that
 * was placed but never finished, and `IsBuilding` marks a running build. `TryPlan` checks a new
 * building and `TryFindBuildable` an existing one, and both record the reason when they refuse.
 * `Begin` and `End` frame a build, and `End` also hands back the worker that `Build` took. Methods
 * that call another recorded operation write their own record last, because the caller reads only
 * the latest.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gorvash.Shell;

// Placing, building, finishing and removing. A level given here is the one to be reached.
sealed partial class BuildingsController
{
    public bool Create(string id, string templateId, bool spendResources = true)
    {
        if (!TryPlan(id, templateId, out var site)) return false;

        var costs = Costs(site.Template, 0);
        // Costs and worker are checked before the building is added, so a refusal here leaves
        // nothing behind. `Build` checks them again, and it alone pays.
        if (spendResources && !CanPay(costs)) return Refuse(Errors(site).GenerateNoResourcesError);
        if (LacksWorker(site.Template)) return Refuse(Errors(site).GenerateWorkerNotAvailableError);

        // `Build` finds the building by its id, so it must be known by then.
        SetData([site.Data]);
        // Replaces the record of `Build`. It lists the costs even if `spendResources` is false, so
        // a caller that charges an account must check the flag itself.
        return Build(id, 0, spendResources) && Succeed(site, costs);
    }

    public bool CreateInstantly(string id, string templateId, bool spendResources = true)
    {
        if (!TryPlan(id, templateId, out var site)) return false;

        var price = InstantPrice(site.Template, 0);
        // Only compares. The price is spent in `BuildInstantly`, once the building has been added.
        if (spendResources && Resources.GetPremium() < price) return Refuse(Errors(site).GenerateNoResourcesError);

        SetData([site.Data]);
        return BuildInstantly(id, 0, spendResources) && Succeed(site, Premium(price));
    }

    /// <summary>
    /// `level` selects the rows for costs and time, but the level reached follows from the
    /// building's own. Callers must therefore pass the one after the current level.
    /// </summary>
    public bool Build(string id, int level, bool spendResources = true)
    {
        if (!TryFindBuildable(id, level, out var site)) return false;

        var template = site.Template;
        var costs = Costs(site.Template, level);
        if (LacksWorker(template)) return Refuse(Errors(site).GenerateWorkerNotAvailableError);
        if (spendResources && !CanPay(costs)) return Refuse(Errors(site).GenerateNoResourcesError);

        // From here on things are taken, so every check has to stand above this line.
        if (RequiresWorker(template.Id)) UseWorker(template.WorkerRequired);
        if (spendResources)
            foreach (var (resource, amount) in costs.Where(cost => cost.Resource != ResourceStaticModel.None))
                Resources.Spend(resource, amount);

        Begin(site.Data);
        // A build without duration ends at once, which also returns the worker taken above.
        if (template.BuildDuration.Row(level) == 0) End(site, site.NextLevel);
        return Succeed(site, spendResources ? costs : []);
    }

    /// <summary>Pays for the costs and the time in the premium currency, and needs no worker.</summary>
    public bool BuildInstantly(string id, int level, bool spendResources = true)
    {
        if (!TryFindBuildable(id, level, out var site)) return false;

        var price = spendResources ? InstantPrice(site.Template, level) : 0;
        if (spendResources && !SpendPremium(price)) return Refuse(Errors(site).GenerateNoResourcesError);

        Begin(site.Data);
        // Doesn't use `End`, which would free a worker that was never taken and so leave one too
        // many in the warehouse.
        site.Data.IsBuilding = false;
        site.Data.Level++;
        return Succeed(site, Premium(price), site.Experience);
    }

    public bool FinishBuild(string id)
    {
        if (!TryFind(id, out var site)) return false;
        if (!site.Data.IsBuilding) return Refuse(Errors(site).GenerateInvalidStateError);
        // With a due time of 100, this refuses at 99 and finishes at 100, while
        // `CheckBuildCompletion` first says true at 101.
        if (Time < site.DueTime(site.NextLevel)) return Refuse(Errors(site).GenerateInvalidOperationError);

        End(site, site.NextLevel);
        return Succeed(site, xp: site.Experience);
    }

    public bool FinishBuildInstantly(string id, bool spendResources = true)
    {
        if (!TryFind(id, out var site)) return false;
        if (!site.Data.IsBuilding) return Refuse(Errors(site).GenerateInvalidStateError);
        if (site.Template.BuildDuration.Row(site.NextLevel) < 0) return Refuse(Errors(site).GenerateInvalidDefinitionError);

        var due = site.DueTime(site.NextLevel);
        // Only the time left is priced, since the resources were due at the start. Due at 100 and
        // finished at 70, 30 seconds are converted. An overdue build costs 0.
        var price = due < Time ? 0 : TimePrice(SecondsUntil(due));
        if (spendResources && !SpendPremium(price)) return Refuse(Errors(site).GenerateNoResourcesError);

        End(site, site.NextLevel);
        return Succeed(site, Premium(price), site.Experience);
    }

    /// <summary>Refunds the costs, and removes a building that was never finished. Records nothing if nothing is being built.</summary>
    public bool CancelBuild(string id)
    {
        if (!TryFind(id, out var site) || !site.Data.IsBuilding) return false;

        var costs = Costs(site.Template, site.NextLevel);
        foreach (var cost in costs) Resources.Store(cost.Resource, cost.Amount);

        // Ends the build at the level the building already had, which frees the worker and
        // restarts production.
        End(site, site.Data.Level);
        // An upgrade cancelled at level 2 keeps its building. A first build is still at -1, so the
        // building goes.
        if (site.Data.Level < 0) Destroy(id);
        // `Destroy` has written a record without costs, so the refund must be recorded after it.
        return Succeed(site, costs);
    }

    /// <summary>Removes a building. Nothing is refunded, and the worker of a running build is lost.</summary>
    public bool Destroy(string id)
    {
        if (!_buildings.Remove(id, out var data)) return Refuse(new BuildingErrors(id, null, Time).GenerateMissingDataError);

        // Lowers the count that the limit per main building level is compared with, so another one
        // may be built.
        _quantities[data.TemplateId] = QuantityOf(data.TemplateId) - 1;
        return Succeed(id, data.TemplateId);
    }

    bool TryPlan(string id, string templateId, [NotNullWhen(true)] out Site? site)
    {
        site = null;
        var errors = new BuildingErrors(id, templateId, Time);
        if (!IsValidId(id)) return Refuse(errors.GenerateInvalidIdError);
        if (!IsIdAvailable(id)) return Refuse(errors.GenerateIdUsedError);
        if (GetTemplate(templateId) is not { } template) return Refuse(errors.GenerateMissingTemplateError);

        site = new Site(new BuildingDynamicModel { Id = id, TemplateId = templateId, Level = -1 }, template);
        // Without a main building the quantity check would fail too. Skipping it lets the next
        // check report the missing main building instead.
        if (id != MainBuildingId && !IsIdAvailable(MainBuildingId) && !CanBeBuiltByQuantity(templateId))
            return Refuse(errors.GenerateMaxQuantityReachedError);
        // Records its own reason, so there is nothing to refuse here.
        if (!MainBuildingAllows(site, 0)) return false;

        return template.BuildDuration.Row(0) >= 0 || Refuse(errors.GenerateInvalidDefinitionError);
    }

    bool TryFindBuildable(string id, int level, [NotNullWhen(true)] out Site? site)
    {
        if (!TryFind(id, out site, isInWrongState: data => data.IsBuilding) || !MainBuildingAllows(site, level)) return false;
        if (level < 0) return Refuse(Errors(site).GenerateInvalidOperationError);
        // Levels count from 0, and the shorter table sets the limit. With 5 rows of costs and 4 of
        // durations, level 3 is the last. A missing table counts as 0 rows, which rules out every
        // level.
        if (level >= Math.Min(site.Template.BuildCost1?.Length ?? 0, site.Template.BuildDuration?.Length ?? 0))
            return Refuse(Errors(site).GenerateMaxLevelReachedError);

        // A negative duration marks a level that can't be built, while 0 is valid and means no
        // wait.
        return site.Template.BuildDuration.Row(level) >= 0 || Refuse(Errors(site).GenerateInvalidDefinitionError);
    }

    /// <summary>A build ends a boost, and drops what was produced but not yet stored.</summary>
    void Begin(BuildingDynamicModel data)
    {
        data.LastProductionTime = data.StartBuildTime = Time;
        data.IsBuilding = true;
        data.IsBoosted = false;
    }

    void End(Site site, int level)
    {
        site.Data.Level = level;
        site.Data.IsBuilding = false;
        // Production counts from now, so the time spent building yields nothing.
        site.Data.LastProductionTime = Time;
        if (RequiresWorker(site.Template.Id)) FreeWorker(site.Template.WorkerRequired);
    }
}
