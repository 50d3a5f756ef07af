using System.Numerics;

namespace Gorvash.Menus;

sealed record NodesConnectorUIModel(SkillNodeUIModel ParentSkillNodeModel, Vector2 From, Vector2 To);

/// <summary>The line from a node to a child: down, across, and down again.</summary>
sealed class ConnectorWidget(float thickness) : PooledWidget<NodesConnectorUIModel>
{
    const float ForkDepth = 136, BendRadius = 36, FillSeconds = .4f;

    /// <summary>Returns a function that builds lines. They share the picture of their bends.</summary>
    public static Func<Node> Layout(float thickness, Colour colour)
    {
        var bend = Theme.Bend(BendRadius, thickness);
        return () => new Node("Connector") { new ConnectorWidget(thickness), Segment(), Segment(), Segment(), Bend(), Bend() };

        Node Segment() => new("Segment", Place.TopCentre(0, 0).Pivoted(.5f, .5f)) { new Image(colour) };

        Node Bend() => new("Bend", Place.TopCentre(2 * BendRadius, 2 * BendRadius).Pivoted(.5f, .5f)) { new Image(bend, colour) };
    }

    public override void RefreshData() => Draw(1);

    public void PlayTransition()
    {
        Draw(0);
        Node.Tween(FillSeconds, Draw).Eased(Ease.OutQuad);
    }

    protected override void DisposeInternal() => Node.KillTweens();

    /// <summary>Draws the first part of the line, from the parent on. `share` goes from 0 to 1.</summary>
    void Draw(float share)
    {
        var fork = Model.From.Y - ForkDepth;
        var side = MathF.Sign(Model.To.X - Model.From.X);
        ReadOnlySpan<Vector2> corners = [Model.From, Model.From with { Y = fork }, Model.To with { Y = fork }, Model.To];
        var whole = Vector2.Abs(Model.To - Model.From);
        var left = share * (whole.X + whole.Y);

        // A segment stops short of its bends, and reaches just far enough into them to leave no seam.
        var gap = side == 0 ? 0 : BendRadius - 1;
        for (var i = 0; i < 3; i++)
        {
            var length = Vector2.Distance(corners[i], corners[i + 1]);
            var way = i == 1 ? new Vector2(side, 0) : -Vector2.UnitY;
            var start = i == 0 ? 0 : gap;
            var end = MathF.Min(left, i == 2 ? length : length - gap);

            var segment = Node.Children[i];
            segment.Active = end > start;
            segment.Rect.Position = corners[i] + way * (start + end) / 2;
            segment.Rect.SizeDelta = i == 1 ? new(end - start, thickness) : new(thickness, end - start);
            left -= length;
            if (i == 2) break;

            var bend = Node.Children[3 + i];
            bend.Active = side != 0 && left > 0;
            bend.Rect.Position = corners[i + 1];
            bend.LocalScale = i == 0 ? new(side, 1, 1) : new(-side, -1, 1);
        }
    }
}
