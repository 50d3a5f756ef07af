using static Gorvash.Menus.eCodexEnemyWidgetStates;

namespace Gorvash.Menus;

abstract class TestCodexMenuUIModel(string name, int tab, params eCodexEnemyWidgetStates[] states)
    : MenuSample<CodexMenuView>(name, CodexMenuLayout.Build)
{
    static readonly string[] RelicNames = ["Whetstone", "Heartfruit", "Ember Horn"];

    protected override void Fill(CodexMenuView view)
    {
        var (copper, moss) = (LeagueBadgeUIModel.Sample("Copper", 0), LeagueBadgeUIModel.Sample("Moss", 300));
        view.SetData(new(
            new([new(copper, "", TestCodexRelicsGroupWidgetUIModel(1, 14)), new(moss, "", TestCodexRelicsGroupWidgetUIModel(15, 8))]),
            new([new(copper with { Name = "Copper" }, "Odds and Ends", TestMapEnemiesUIModel(7, "Courtyard")),
                new(moss with { Name = "Moss" }, "Fresh from the Fire", TestMapEnemiesUIModel(12, "Kilnyard"))])));
        view.SelectTabInstantly(tab);
    }

    CodexEnemyUIModel[] TestCodexRelicsGroupWidgetUIModel(int first, int count) =>
    [
        .. from number in Enumerable.Range(first, count)
           let tone = RelicsUISettings.GetRarityColor((Sim.eRelicRarity)(number / 5))
           select TestCodexEnemyUIModel(number, $"relic_{number:D3}", RelicNames[(number - 1) % RelicNames.Length], tone),
    ];

    CodexEnemyUIModel[] TestMapEnemiesUIModel(int count, string mapId) =>
    [
        .. from foe in FoeToy.All.Take(count).Index()
           let tone = GorvashEnemiesUISettings.GetCodexBackgroundColor(mapId)
           select TestCodexEnemyUIModel(foe.Index, foe.Item.Name, foe.Item.Name, tone) with { HasSkill = foe.Index % 3 == 1 },
    ];

    CodexEnemyUIModel TestCodexEnemyUIModel(int number, string icon, string words, Colour tone) =>
        new(icon, words, icon, tone, () => states[number % states.Length]) { Reward = [new BasicResourceUIModel(eResource.MONEY, 20)] };
}

sealed class CodexSample() : TestCodexMenuUIModel("codex", tab: 0, AVAILABLE, AVAILABLE, NEW, AVAILABLE, LOCKED);

sealed class EmptyCodexSample() : TestCodexMenuUIModel("codex-empty", tab: 0, LOCKED);

sealed class CodexFoesSample() : TestCodexMenuUIModel("codex-foes", tab: 1, AVAILABLE, NEW, AVAILABLE, LOCKED);

sealed class FullCodexSample() : TestCodexMenuUIModel("codex-full", tab: 1, AVAILABLE);
