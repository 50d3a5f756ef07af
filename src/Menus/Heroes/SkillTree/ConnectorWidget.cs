using System.Numerics;

namespace Gorvash.Menus;

sealed record ConnectorUIModel(SkillNodeUIModel Parent, Vector2 From, Vector2 To);

/// The line from a node to a child: down, across, and down again.
sealed class ConnectorWidget(float thickness) : PooledWidget<ConnectorUIModel>
{
    const float ForkDepth = 136, FillSeconds = .4f;

    public static Node Layout(float thickness, Colour colour)
    {
        return new Node("Connector") { new ConnectorWidget(thickness), Segment(), Segment(), Segment() };

        Node Segment() => new("Segment", Place.TopCentre(0, 0).Pivoted(.5f, .5f)) { new Image(colour) };
    }

    public override void RefreshData() => Draw(1);

    public void PlayTransition()
    {
        Draw(0);
        Node.Tween(FillSeconds, Draw).Eased(Ease.OutQuad);
    }

    protected override void DisposeInternal() => Node.KillTweens();

    /// So much of the way from the parent on.
    void Draw(float share)
    {
        var fork = Model.From.Y - ForkDepth;
        ReadOnlySpan<Vector2> corners = [Model.From, Model.From with { Y = fork }, Model.To with { Y = fork }, Model.To];
        var whole = Vector2.Abs(Model.To - Model.From);
        var left = share * (whole.X + whole.Y);

        for (var i = 0; i < 3; i++)
        {
            var length = Vector2.Distance(corners[i], corners[i + 1]);
            var end = left >= length ? corners[i + 1] : Vector2.Lerp(corners[i], corners[i + 1], left / MathF.Max(1, length));
            var segment = Node.Children[i];
            segment.Active = left > 0;
            segment.Rect.Position = (corners[i] + end) / 2;
            segment.Rect.SizeDelta = Vector2.Abs(end - corners[i]) + new Vector2(thickness);
            left -= length;
        }
    }
}
