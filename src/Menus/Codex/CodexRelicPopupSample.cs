namespace Gorvash.Menus;

sealed class CodexRelicPopupSample() : MenuSample<CodexRelicPopupView>("codex-relic", CodexRelicPopupLayout.Build)
{
    protected override void Fill(CodexRelicPopupView view) => view.SetData(new("Ember Horn", "relic_003", Sim.eRelicRarity.EPIC,
    [
        new(1, 3, 90, "Your attacks have a chance of <b>20%</b> to set the target alight for <b>3 s</b>."),
        new(2, 3, 75, "<b>+10%</b> chance to set alight."),
        new(3, 3, 120, "<b>+10%</b> chance to set alight."),
    ]));
}
