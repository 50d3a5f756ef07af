using static Gorvash.Menus.eSkillNodeState;

namespace Gorvash.Menus;

abstract class GrownSkillTreeSample(string name) : MenuSample<SkillsMenuView>(name, SkillsMenuLayout.Build)
{
    protected override void Fill(SkillsMenuView view) => view.SetData(new(CharacterLevel: 2,
    [
        Skill("candle", null, 1, PURCHASED), Skill("scarf", null, 1, PURCHASED),
        Skill("guard", "candle", 2, PURCHASED), Skill("spark", "candle", 2, AVAILABLE), Skill("comet", "candle", 2, AVAILABLE),
        Skill("time", "guard", 3, LOCKED), Skill("ring", "spark", 3, LOCKED), Skill("fist", "comet", 3, LOCKED),
        Skill("magnet", "scarf", 3, LOCKED), Skill("heart", "scarf", 3, LOCKED),
    ]));

    static SkillNodeUIModel Skill(string id, string? parent, int level, eSkillNodeState state) => new(id, parent, level, state, 100 * level)
    {
        IconName = $"icon_skill_{id}",
        Name = "Grand Finale",
        Desc = "The ultimate hits <b>15%</b> harder.",
        IsNew = id == "spark",
    };
}

sealed class SkillsMenuSample() : GrownSkillTreeSample("skill-tree");

sealed class TappedSkillSample() : GrownSkillTreeSample("skill-tree-bubble")
{
    protected override void Fill(SkillsMenuView view)
    {
        base.Fill(view);
        view.Node.After(SheetSlide.Seconds + .1f, () => view.ShowSkillInfoPopup(view.SkillTree.GetSkillNodeWidget("comet")));
    }
}

sealed class BareSkillTreeSample() : MenuSample<SkillsMenuView>("skill-tree-none", SkillsMenuLayout.Build)
{
    protected override void Fill(SkillsMenuView view) => view.SetData(new(CharacterLevel: 1, []));
}
