using System.Numerics;

namespace Gorvash.Menus;

/// <summary>The nodes, the lines between them, and a sector behind them for each level.</summary>
sealed class SkillTreeWidget : BaseWidget
{
    [Inject] readonly TargetableService _targets = null!;

    [Assigned] internal BatchedWidgetsPool<SkillTreeLevelSectorWidget, (int Level, bool IsUnlocked)> Sectors = null!;
    [Assigned] internal BatchedWidgetsPool<SkillNodeWidget, SkillNodeUIModel> Nodes = null!;

    /// <summary>The lines' outlines. They lie below all lines, so that lines which share a stretch look like one.</summary>
    [Assigned] internal BatchedWidgetsPool<ConnectorWidget, NodesConnectorUIModel> Outlines = null!;
    [Assigned] internal BatchedWidgetsPool<ConnectorWidget, NodesConnectorUIModel> NodesConnectors = null!, LitLines = null!;

    public void SetData(SkillsUIModel model)
    {
        var places = SkillTreeShape.GenerateTree(model.SkillTreeModel);
        var levels = (int)MathF.Ceiling(places.Values.Select(place => -place.Y).DefaultIfEmpty().Max() / SkillTreeShape.SECTOR_HEIGHT);
        Node.Rect.SizeDelta = new Vector2(0, levels * SkillTreeShape.SECTOR_HEIGHT);
        Sectors.Show(Enumerable.Range(1, levels).Select(level => (level, level <= model.CharacterLevel)));

        Nodes.Show(model.SkillTreeModel.Where(node => places.ContainsKey(node.SkillNodeId)));
        foreach (var node in Nodes.Widgets) node.Node.Rect.Position = places[node.Model.SkillNodeId];

        // The tutorial points at a node of the first level, because these are visible without scrolling.
        var first = Nodes.Widgets.FirstOrDefault(
            node => node is { Model: { State: eSkillNodeState.AVAILABLE, CharacterLevel: 1 }, IsAffordable: true });
        _targets.Reassign("SKILL_TO_LEARN", first?.Node);

        NodesConnectorUIModel[] lines =
        [
            .. from child in Nodes.Widgets
               join parent in model.SkillTreeModel on child.Model.ParentId equals parent.SkillNodeId
               select new NodesConnectorUIModel(parent, places[parent.SkillNodeId], child.Node.Rect.Position),
        ];
        Outlines.Show(lines);
        NodesConnectors.Show(lines);
        LitLines.Show(lines.Where(line => line.ParentSkillNodeModel.State == eSkillNodeState.PURCHASED));
    }

    public SkillNodeWidget GetSkillNodeWidget(string nodeId) => Nodes.Widgets.First(node => node.Model.SkillNodeId == nodeId);

    public void PlayPathToSkillChildren(string nodeId)
    {
        // The bought skill hops, and so do those below it that can be bought from now on.
        foreach (var node in Nodes.Widgets.Where(node => node.Model.SkillNodeId == nodeId
            || (node.Model.ParentId == nodeId && node.Model.State == eSkillNodeState.AVAILABLE)))
            node.Node.Punch(.25f, .4f);

        foreach (var line in LitLines.Widgets.Where(line => line.Model.ParentSkillNodeModel.SkillNodeId == nodeId)) line.PlayTransition();
    }
}

sealed class SkillTreeLevelSectorWidget : PooledWidget<(int Level, bool IsUnlocked)>
{
    [Assigned] internal Image Tab = null!;
    [Assigned] internal Label Word = null!, Level = null!;
    [Assigned] internal Node Veil = null!;

    public override void RefreshData()
    {
        Level.Text = $"{Model.Level:00}";
        Word.Colour = Level.Colour = Model.IsUnlocked ? Theme.Cream : Theme.Secondary;
        Tab.Sprite = Model.IsUnlocked ? Theme.Violet : Theme.Off;
        Veil.Active = !Model.IsUnlocked;
    }
}
