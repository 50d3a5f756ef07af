using Gorvash.Client;

namespace Gorvash.Menus;

/// What a relic does and costs, level by level.
sealed class CodexRelicPopupController(GorvashGameStaticModel game, RelicLocalizationService texts)
    : GorvashMenuController<CodexRelicPopupView>(CodexRelicPopupLayout.Build)
{
    public Sequence ShowMenu(string relicId)
    {
        var relic = game.FindRelic(relicId) ?? throw new ArgumentException($"The game data has no relic '{relicId}'.");
        var levels = relic.CostByLevel.Take(relic.MaxLevel).Select((price, owned) =>
            new CodexRelicLevelUIModel(owned + 1, relic.MaxLevel, price, texts.GetRelicDescription(relicId, owned)));

        Menu.SetData(new(texts.GetRelicName(relicId), relic.IconName, relic.Rarity, [.. levels]));
        return ShowMenu();
    }
}
