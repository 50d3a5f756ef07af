namespace Gorvash.Menus;

sealed class SkillsMenuView : GorvashMenuView
{
    /// <summary>Units a second at which a tapped node glides to the middle.</summary>
    const float CentringSpeed = 2000;

    [Assigned] internal ScrollView List = null!;
    [Assigned] internal CanvasGroup ListInput = null!;
    [Assigned] internal SkillTreeWidget SkillTree = null!;
    [Assigned] internal SkillInfoPopupWidget Popup = null!;
    [Assigned] internal AlertIndicatorWidget NewAvailableNodes = null!;

    int _heroLevel;

    public void SetData(SkillsUIModel model)
    {
        RefreshSkillNodes(model);
        List.Offset = 0;
    }

    public void ShowUnlocked(SkillsUIModel model, string nodeId)
    {
        Popup.HideInstantly();
        RefreshSkillNodes(model);
        SkillTree.PlayPathToSkillChildren(nodeId);
    }

    public void ShowSkillInfoPopup(SkillNodeWidget node)
    {
        var offset = List.OffsetOf(node.Node);
        ListInput.BlocksPointer = false;
        List.Node.Sequence().Append(List.GlideTo(offset, MathF.Abs(offset - List.Offset) / CentringSpeed)).AppendCallback(() =>
        {
            ListInput.BlocksPointer = true;
            Popup.Node.Active = true;
            Popup.SetData(new(node, ObstacleTo(node.Model)));
            Popup.Show(node.Node.Rect.InWindow.Centre);
        });
    }

    protected override void SubscribeToEventsInternal() => On(Popup.HideButton, OnPressedBesidePopup);

    protected override void PreHide()
    {
        List.Node.KillTweens();
        ListInput.BlocksPointer = true;
        Popup.HideInstantly();
    }

    /// <summary>After a press outside the bubble has closed it, opens the bubble of the skill that was pressed, if any.</summary>
    void OnPressedBesidePopup()
    {
        var finger = Tree.Input.Pointer with { Y = Tree.ScreenSize.Y - Tree.Input.Pointer.Y };
        if (!List.Node.Rect.InWindow.Contains(finger)) return;

        var pressed = SkillTree.Nodes.Widgets.FirstOrDefault(node => node.Node.Rect.InWindow.Contains(finger));
        if (pressed is null || pressed == Popup.Model.Node) return;

        Popup.HideInstantly();
        ShowSkillInfoPopup(pressed);
    }

    void RefreshSkillNodes(SkillsUIModel model)
    {
        _heroLevel = model.CharacterLevel;
        SkillTree.SetData(model);

        var count = model.SkillTreeModel.Count(node => node.IsNew);
        NewAvailableNodes.Show(new Alert(count > 0, count));
    }

    string ObstacleTo(SkillNodeUIModel node) =>
        node.CharacterLevel > _heroLevel ? Texts.Get("UI_SKILL_NEEDS_LEVEL", node.CharacterLevel) : Texts.Get("UI_SKILL_NEEDS_PARENT");
}
