using System.Numerics;

namespace Gorvash.Menus;

/// <summary>`Obstacle` says why a locked node can't be bought.</summary>
sealed record SkillNodeInfoPopupUIModel(SkillNodeWidget Node, string Obstacle);

/// <summary>The bubble beside a tapped node: to its right, or where there is no room, to its left.</summary>
sealed class SkillInfoPopupWidget : InfoPopupAutoHideWidget<SkillNodeInfoPopupUIModel>
{
    public const float Width = 464;
    const float Distance = 116;

    [Assigned] internal Label Name = null!, Desc = null!, Obstacle = null!;
    [Assigned] internal BuyButtonBasic BuyButton = null!;
    [Assigned] internal Node Acquired = null!, Point = null!;

    public override void Refresh()
    {
        var node = Model.Node.Model;
        Name.Text = node.Name;
        Desc.Text = node.Desc;
        Obstacle.Text = Model.Obstacle;
        Obstacle.Node.Active = node.State == eSkillNodeState.LOCKED;
        Acquired.Active = node.State == eSkillNodeState.PURCHASED;
        BuyButton.Node.Active = node.State == eSkillNodeState.AVAILABLE;
        BuyButton.SetCost(eResource.MONEY, node.CostAmount);
        Model.Node.Ring.Active = true;
    }

    protected override void SetPosition(Vector2 position, Vector2 offset)
    {
        var window = Tree.ScreenSize;
        var flips = position.X + (Distance + Width + Theme.GapInGroup) * Scaler.ScaleFor(window) > window.X;
        var side = flips ? -1 : 1;

        Positioned!.Rect.Pivot = new Vector2(flips ? 1 : 0, .5f);
        Point.Rect.AnchorMin = Point.Rect.AnchorMax = Positioned.Rect.Pivot;
        Point.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -side * MathF.PI / 2);
        base.SetPosition(position, new Vector2(side * Distance, 0));
    }

    protected override void PreHide() => Model?.Node.Ring.Active = false;
}
