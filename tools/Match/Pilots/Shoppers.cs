namespace Gorvash.Match;

/// <summary>Never buys a relic.</summary>
public sealed class ThriftyPilot : FighterPilot
{
    protected override Command Choose(Frame frame, EntityRef hero, IReadOnlyList<Ware> wares) =>
        new Shop_ReadyToFinish { Character = hero };
}

/// <summary>Buys relics at random.</summary>
public sealed class GuessingPilot : FighterPilot
{
    protected override Command Choose(Frame frame, EntityRef hero, IReadOnlyList<Ware> wares)
    {
        var dice = new RNGSession(unchecked(frame.RuntimeConfig.Seed * 8191 + frame.Number));
        return wares.Count > 0 ? Buy(hero, wares[dice.Next(0, wares.Count)]) : base.Choose(frame, hero, wares);
    }
}

/// <summary>Buys relics that build on one another, and pays for new offers to find them.</summary>
public sealed class PlanningPilot : FighterPilot
{
    const int DearestNewOffer = 10, CheapestRelic = 30;

    /// <summary>How well a relic fits what the hero has.</summary>
    enum Fit { None, BeginsAPlan, DeepensThePlan, CompletesThePlan }

    protected override Command Choose(Frame frame, EntityRef hero, IReadOnlyList<Ware> wares)
    {
        var best = wares.Select(ware => (Ware: ware, Fit: FitOf(frame, hero, ware.Id)))
            .OrderByDescending(one => one.Fit).ThenByDescending(one => one.Ware.Price).FirstOrDefault();
        if (best.Fit == Fit.None && CanLookFurther(frame, hero)) return new Shop_Refresh { Character = hero };

        return wares.Count > 0 ? Buy(hero, best.Ware) : base.Choose(frame, hero, wares);
    }

    static Fit FitOf(Frame frame, EntityRef hero, QStringUtf8_27 id)
    {
        ref var inventory = ref frame.Get<Inventory>(hero);
        if (!frame.TryFindDynamic<RelicData>(id, out var relic)) return Fit.None;

        var isOwned = inventory.ContainsRelic(frame, id);
        if (!isOwned && BuildsOnOwned(frame, inventory, relic)) return Fit.CompletesThePlan;

        var isFoundation = frame.DynamicAssets.All.OfType<RelicData>().Any(other => Foundations(other).Contains(id));
        if (isOwned) return isFoundation || BuildsOnOwned(frame, inventory, relic) ? Fit.DeepensThePlan : Fit.None;
        return isFoundation ? Fit.BeginsAPlan : Fit.None;
    }

    static bool BuildsOnOwned(Frame frame, in Inventory inventory, RelicData relic)
    {
        foreach (var id in Foundations(relic))
        {
            if (inventory.ContainsRelic(frame, id)) return true;
        }

        return false;
    }

    static IEnumerable<QStringUtf8_27> Foundations(RelicData relic) => relic.neededRelics.Concat(relic.anyNeededRelics);

    /// <summary>Whether the hero can pay for new offers and still has enough souls for a relic.</summary>
    static bool CanLookFurther(Frame frame, EntityRef hero) =>
        frame.TryGetSingleton<Shop>(out var shop)
        && shop.Value.GetRefreshCost(frame, hero, frame.Global.CurrentPhase) is var price and <= DearestNewOffer
        && frame.Get<CharacterCurrencies>(hero).HasEnough(eGameplayCurrencyType.SOULS, price + CheapestRelic);
}
