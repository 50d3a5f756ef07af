namespace Gorvash.Menus;

/// <summary>The page with the quest groups side by side. A tab scrolls to its group, and scrolling selects the matching tab.</summary>
sealed class SeasonPassQuestsSubMenu : SubMenu<SeasonPassUIModel>
{
    const float GlideSeconds = .2f;

    [Assigned] internal ScrollView Scroll = null!;
    [Assigned] internal GorvashTabButtonsGroup Selector = null!;
    [Assigned] internal QuestGroupWidget[] Groups = null!;
    [Assigned] internal AlertIndicatorWidget[] TabAlerts = null!;

    float _followedOffset;

    public override void Refresh()
    {
        foreach (var (group, alert, model) in Groups.Zip(TabAlerts, Model.QuestGroups))
        {
            group.SetData(model);
            alert.Show(new Alert(model.Quests.Any(quest => quest.IsNew)));
        }
    }

    protected override void PreShow()
    {
        Scroll.Offset = _followedOffset = 0;
        Selector.SelectInstantly(0);
    }

    protected override void SubscribeToEventsInternal() => On(Selector.onTabSelected, index =>
    {
        _followedOffset = Scroll.OffsetOf(Groups[index].Node, place: 0, Theme.SideMargin);
        Scroll.GlideTo(_followedOffset, GlideSeconds);
    });

    protected override void TickInternal(float deltaTime)
    {
        if (Scroll.IsGliding || Scroll.MaxOffset <= 0 || MathF.Abs(Scroll.Offset - _followedOffset) < 1) return;

        // The first and the last group have one column each. The season's quests between them take up most of the list.
        _followedOffset = Scroll.Offset;
        Selector.SelectInstantly((_followedOffset / Scroll.MaxOffset) switch { < .15f => 0, > .85f => 2, _ => 1 });
    }
}
