using static Gorvash.Menus.eSkillNodeState;

namespace Gorvash.Menus;

abstract class TestSkillTreeUIModel(string name) : MenuSample<SkillsMenuView>(name, SkillsMenuLayout.Build)
{
    protected override void Fill(SkillsMenuView view) => view.SetData(new(CharacterLevel: 2,
    [
        TestSkillNodeUIModel("candle", null, 1, PURCHASED), TestSkillNodeUIModel("scarf", null, 1, PURCHASED),
        TestSkillNodeUIModel("guard", "candle", 2, PURCHASED), TestSkillNodeUIModel("spark", "candle", 2, AVAILABLE),
        TestSkillNodeUIModel("comet", "candle", 2, AVAILABLE),
        TestSkillNodeUIModel("time", "guard", 3, LOCKED), TestSkillNodeUIModel("ring", "spark", 3, LOCKED),
        TestSkillNodeUIModel("fist", "comet", 3, LOCKED),
        TestSkillNodeUIModel("magnet", "scarf", 3, LOCKED), TestSkillNodeUIModel("heart", "scarf", 3, LOCKED),
    ]));

    static SkillNodeUIModel TestSkillNodeUIModel(string id, string? parent, int level, eSkillNodeState state) =>
        new(id, parent, level, state, 100 * level)
        {
            IconName = $"icon_skill_{id}",
            Name = "Grand Finale",
            Desc = "The ultimate hits <b>15%</b> harder.",
            IsNew = id == "spark",
        };
}

sealed class SkillsMenuSample() : TestSkillTreeUIModel("skill-tree");

sealed class TappedSkillSample() : TestSkillTreeUIModel("skill-tree-bubble")
{
    protected override void Fill(SkillsMenuView view)
    {
        base.Fill(view);
        view.Node.After(
            SkillsMenuUIAnimation.ShiftDuration + .1f, () => view.ShowSkillInfoPopup(view.SkillTree.GetSkillNodeWidget("comet")));
    }
}

sealed class BareSkillTreeSample() : MenuSample<SkillsMenuView>("skill-tree-none", SkillsMenuLayout.Build)
{
    protected override void Fill(SkillsMenuView view) => view.SetData(new(CharacterLevel: 1, []));
}
