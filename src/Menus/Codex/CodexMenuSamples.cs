using static Gorvash.Menus.eCodexEntryState;

namespace Gorvash.Menus;

abstract class CodexMenuSample(string name, int tab, params eCodexEntryState[] states)
    : MenuSample<CodexMenuView>(name, CodexMenuLayout.Build)
{
    static readonly string[] RelicNames = ["Whetstone", "Heartfruit", "Ember Horn"];

    protected override void Fill(CodexMenuView view)
    {
        var (copper, moss) = (LeagueBadgeUIModel.Sample("Copper", 0), LeagueBadgeUIModel.Sample("Moss", 300));
        view.SetData(new(
            new([new(copper, "", Relics(1, 14)), new(moss, "", Relics(15, 8))]),
            new([new(copper, "Odds and Ends", Foes(7, "Courtyard")), new(moss, "Fresh from the Fire", Foes(12, "Kilnyard"))])));
        view.SelectTabInstantly(tab);
    }

    CodexEntryUIModel[] Relics(int first, int count) =>
    [
        .. from number in Enumerable.Range(first, count)
           let tone = RelicsUISettings.GetRarityColor((Sim.eRelicRarity)(number / 5))
           select Entry(number, $"relic_{number:D3}", RelicNames[(number - 1) % RelicNames.Length], tone),
    ];

    CodexEntryUIModel[] Foes(int count, string mapId) =>
    [
        .. from foe in FoeToy.All.Take(count).Index()
           let tone = GorvashEnemiesUISettings.GetCodexBackgroundColor(mapId)
           select Entry(foe.Index, foe.Item.Name, foe.Item.Name, tone) with { HasSkill = foe.Index % 3 == 1 },
    ];

    CodexEntryUIModel Entry(int number, string icon, string words, Colour tone) =>
        new(icon, words, icon, tone, () => states[number % states.Length]) { Reward = [new BasicResourceUIModel(eResource.MONEY, 20)] };
}

sealed class CodexSample() : CodexMenuSample("codex", tab: 0, AVAILABLE, AVAILABLE, NEW, AVAILABLE, LOCKED);

sealed class EmptyCodexSample() : CodexMenuSample("codex-empty", tab: 0, LOCKED);

sealed class CodexFoesSample() : CodexMenuSample("codex-foes", tab: 1, AVAILABLE, NEW, AVAILABLE, LOCKED);

sealed class FullCodexSample() : CodexMenuSample("codex-full", tab: 1, AVAILABLE);
