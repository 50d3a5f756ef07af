namespace Gorvash.Menus.Tests;

public sealed class SkillBubbleTests : TestMenus
{
    [Fact]
    public void One_press_leads_from_a_skills_bubble_to_the_next_and_one_on_its_own_skill_closes_it()
    {
        var view = UI.Add<SkillsMenuView>(SkillsMenuLayout.Build());
        view.SetData(new(CharacterLevel: 1, [Skill("upper", 1, null), Skill("lower", 2, "upper")]));
        UI.ShowMenu(view);
        Settle();

        Assert.Equal(["upper"], RingedAfterPressing("upper"));
        Assert.Equal(["lower"], RingedAfterPressing("lower"));
        Assert.Equal("lower", view.Popup.Name.Text);
        Assert.Empty(RingedAfterPressing("lower"));
        Assert.False(view.Popup.IsVisible);

        IEnumerable<string> RingedAfterPressing(string id)
        {
            Click(view.SkillTree.GetSkillNodeWidget(id));
            Settle();
            return view.SkillTree.Nodes.Widgets.Where(node => node.Ring.Active).Select(node => node.Model.SkillNodeId);
        }
    }

    [Fact]
    public void Escape_closes_what_is_in_front_a_message_then_the_bubble_then_the_screen()
    {
        var view = ShowTreeWithBubble();
        Resolve<GenericPopupMenuController>().ShowMenu(new GenericPopupData("Title", "Message", "OK"));
        Settle();

        Assert.Equal(["bubble", "screen", "nothing"], Enumerable.Range(0, 3).Select(_ =>
        {
            Tap(Key.Escape);
            Settle();
            return UI.TopMostMenu == view ? view.Popup.IsVisible ? "bubble" : "screen" : "nothing";
        }));
    }

    [Fact]
    public void A_press_beside_the_tree_closes_the_bubble_before_the_tree()
    {
        var view = ShowTreeWithBubble();

        PressBeside();
        Assert.Equal((false, view), (view.Popup.IsVisible, UI.TopMostMenu));
        PressBeside();
        Assert.Null(UI.TopMostMenu);

        void PressBeside()
        {
            Tree.Input.MovePointer(new(20, Tree.ScreenSize.Y / 2));
            Tap(Key.MouseLeft);
            Settle();
        }
    }

    SkillsMenuView ShowTreeWithBubble()
    {
        var view = UI.Add<SkillsMenuView>(SkillsMenuLayout.Build());
        view.SetData(new(CharacterLevel: 1, [Skill("upper", 1, null)]));
        UI.ShowMenu(view);
        Settle();
        Click(view.SkillTree.GetSkillNodeWidget("upper"));
        Settle();
        return view;
    }

    static SkillNodeUIModel Skill(string id, int level, string? parent) =>
        new(id, parent, level, eSkillNodeState.AVAILABLE, 100) { IconName = "icon_skill_candle", Name = id, Desc = "" };
}
