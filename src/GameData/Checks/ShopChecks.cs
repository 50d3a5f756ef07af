using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Checks that relics can be offered, paid and upgraded, and that the shop has what it needs for that.</summary>
internal static class ShopChecks
{
    public static void Run(CheckedContent content)
    {
        var model = content.Model;
        foreach (var relic in model.AllRelics) CheckRelic(content, relic);
        CheckOdds(content);

        foreach (var list in model.shopListGenerators.Values.Where(list => list.relics_to_create is < 1 or > ShopRelics.Count))
            content.Report(model.shopListGenerators, list.id, "relics_to_create", $"An offer holds 1 to {ShopRelics.Count} relics.");

        foreach (var shop in model.shopSettings.Values.Where(shop => shop.shop_duration <= 0))
            content.Report(model.shopSettings, shop.id, "shop_duration", "It must be above 0, or the shop closes as it opens.");

        CheckShops(content);

        foreach (var hero in model.gorvashCharacters.Values.Where(hero => string.IsNullOrEmpty(hero.shopGeneratorId)))
            content.Report(model.gorvashCharacters, hero.Id, "shop_generator_id", "Without it the hero is offered nothing.");
    }

    /// <summary>Checks that each shop, on a map or in a prototype, names its settings. Without them it never opens.</summary>
    static void CheckShops(CheckedContent content)
    {
        var settings = content.Model.shopSettings;
        var unknown =
            from asset in content.Assets.All
            from entity in asset is Map map ? map.Entities : new[] { asset }.OfType<EntityPrototype>()
            let id = (string?)entity.Components.SelectToken("Shop.ShopDataId")
            where id is not null && !settings.ContainsKey(id)
            select (Asset: asset, Id: id);

        foreach (var (asset, id) in unknown)
        {
            var hint = Spelling.Hint(id, settings.Keys);
            content.Report(asset, "Shop.ShopDataId", $"There is no \"{id}\" among the {settings.Kind}.{hint}");
        }
    }

    static void CheckRelic(CheckedContent content, RelicStaticModel relic)
    {
        if (relic.CostByLevel.Count != relic.MaxLevel) Report("cost_by_level", $"Give one price for each of the {relic.MaxLevel} levels.");

        var levels = relic.Skills.Select(id => content.Model.skills.Find(id)?.levels ?? 0).DefaultIfEmpty().Max();
        if (levels > 0 && levels < relic.MaxLevel) Report("max_level", $"No skill has more than {levels} levels: an upgrade buys nothing.");

        if (relic.NeededRelics.Count > 0 && relic.AnyNeededRelics.Count > 0)
            Report("needed_relics", "It does not count beside \"any_needed_relics\". Give only one of the two.");

        if (relic.NeededRelics.Intersect(relic.BannedRelics.Append(relic.Id)).Any())
            Report("needed_relics", "It needs itself or a relic that it bans, so it is never offered.");

        void Report(string key, string message) => content.Report(content.Model.relics, relic.Id, key, message);
    }

    static void CheckOdds(CheckedContent content)
    {
        var table = content.Model.relicConstansts;
        if (table.Find(RelicConstantsData.PATH) is not { } record) return;

        var rarities = Enum.GetValues<eRelicRarity>().Length;
        foreach (var (phase, odds) in new[] { record.probabilityPhase1, record.probabilityPhase2, record.probabilityPhase3 }.Index())
        {
            if (odds?.Length != rarities || Math.Abs(odds.Sum() - 1) > 0.001f)
                content.Report(table, record.id, $"probability_phase{phase + 1}", $"Give {rarities} chances that add up to 1.");
        }
    }
}
