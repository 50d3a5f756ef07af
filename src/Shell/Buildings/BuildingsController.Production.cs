namespace Gorvash.Shell;

// Producing, collecting and boosting. Only whole units are stored. For the rest, the time of the last production is set back.
sealed partial class BuildingsController
{
    const double Hour = 3600;

    public static double CalculateRegularProduction(double rate, int since, int now) => (now - since) / Hour * rate;

    /// <summary>What a boost adds to the regular production.</summary>
    public static double CalculateBoostedProduction(double rate, int since, int boostStart, int boostDuration, double factor, int now)
    {
        var overlap = Math.Min(now, (long)boostStart + boostDuration) - Math.Max(boostStart, since);
        return overlap < 1 ? 0 : (factor - 1) * (overlap / Hour * rate);
    }

    public static double CalculateProduction(double rate, int since, int boostStart, int boostDuration, double factor, int now) =>
        CalculateRegularProduction(rate, since, now) + CalculateBoostedProduction(rate, since, boostStart, boostDuration, factor, now);

    /// <summary>Produces in a building with its own store. Returns the units added to it. The record has the hourly rate instead.</summary>
    public int ProduceResources(string id)
    {
        if (!TryFind(id, out var site)) return 0;
        if (!site.Template.ProduceWhenFull) return Nothing(Errors(site).GenerateInvalidOperationError);
        if (IsUnfinished(site.Data)) return Nothing(Errors(site).GenerateInvalidStateError);
        if (site.Rate <= 0) return Nothing(Errors(site).GenerateNoProductionError);

        var produced = Produced(site);
        if (produced <= 0) return Report(site, recorded: 0, result: 0);

        var added = Math.Min((int)produced, site.Storage - site.Data.StoredResources);
        Stock(site, produced, added);
        ExpireBoost(site);
        return Report(site, site.Rate, added);
    }

    /// <summary>Produces in a building whose capacity is shared with the warehouse. Returns the units added to the building.</summary>
    public int ProduceCombinedResources(string id)
    {
        if (!TryFind(id, out var site, isInWrongState: IsUnfinished)) return 0;
        if (site.Rate <= 0) return Nothing(Errors(site).GenerateNoProductionError);
        if (site.Template.ProduceWhenFull) return Nothing(Errors(site).GenerateInvalidOperationError);

        var produced = Produced(site);
        if (produced <= 0) return Report(site, site.Rate, result: 0);

        var added = Math.Min((int)produced, site.Storage - Resources.Get(site.Product) - site.Data.StoredResources);
        if (added > 0) Stock(site, produced, added);
        ExpireBoost(site);
        return Report(site, added, added);
    }

    /// <summary>Moves the building's store to the warehouse, and returns the amount. What a full store couldn't take is lost.</summary>
    public int CollectResources(string id)
    {
        if (!TryFind(id, out var site)) return 0;

        var amount = site.Data.StoredResources;
        long filled = site.Template.ProduceWhenFull ? 0 : Resources.Get(site.Product);
        if (filled + amount >= site.Storage) site.Data.LastProductionTime = Time;

        site.Data.StoredResources = 0;
        Resources.Store(site.Product, amount);
        return Report(site, amount, amount);
    }

    public int RemoveResources(string id, int amount)
    {
        if (!TryFind(id, out var site)) return 0;

        var removed = Math.Min(site.Data.StoredResources, Math.Max(0, amount));
        site.Data.StoredResources -= removed;
        return Report(site, -removed, removed);
    }

    public bool UpdateLastProductionTime(string id)
    {
        if (!TryFind(id, out var site)) return false;
        if (site.Rate <= 0) return Refuse(Errors(site).GenerateNoProductionError);

        site.Data.LastProductionTime = Time;
        return Succeed(site, [new(site.Product, site.Rate)]);
    }

    public bool BoostProduction(string id)
    {
        if (!TryFind(id, out var site)) return false;
        if (site.Data.IsBoosted) return Refuse(Errors(site).GenerateInvalidOperationError);
        if (!SpendPremium(site.BoostCost)) return Refuse(Errors(site).GenerateNoResourcesError);

        site.Data.IsBoosted = true;
        site.Data.BoostStartTime = Time;
        return Succeed(site, Premium(site.BoostCost));
    }

    public int CalculateRemainingBoostTime(string id) => TryFind(id, out var site) ? SecondsUntil(site.BoostEnd) : 0;

    /// <summary>Ends a boost whose time is over, and returns whether the building is still boosted. The last second still counts.</summary>
    public bool UpdateBoostState(string id)
    {
        if (!TryFind(id, out var site)) return false;

        ExpireBoost(site);
        Succeed(site);
        return site.Data.IsBoosted;
    }

    static bool IsUnfinished(BuildingDynamicModel data) => data.IsBuilding || data.Level < 0;

    double Produced(Site site) => CalculateProduction(
        site.Rate, site.Data.LastProductionTime, site.Data.BoostStartTime, site.Template.BoostDuration, site.Template.BoostFactor, Time);

    void Stock(Site site, double produced, int added)
    {
        var secondsPerUnit = Math.Ceiling(1 / (site.Rate / Hour));
        var owedSince = Time - Math.Floor((produced - added) * secondsPerUnit);

        site.Data.StoredResources += added;
        // Seconds per unit are rounded up. So while the store is full, every call would otherwise set the time back further.
        site.Data.LastProductionTime = (int)Math.Max(owedSince, site.Data.LastProductionTime);
    }

    void ExpireBoost(Site site)
    {
        if (site.BoostEnd < Time || site.Data.IsBuilding) site.Data.IsBoosted = false;
    }

    int Report(Site site, int recorded, int result)
    {
        Succeed(site, [new(site.Product, recorded)]);
        return result;
    }

    int Nothing(BuildingOperationRecord error)
    {
        Refuse(error);
        return 0;
    }
}
