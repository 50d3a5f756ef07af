using System.Numerics;

namespace Gorvash.Shell;

/// <summary>An item in its slot. While it is dragged it lies above everything, and still belongs to that slot.</summary>
sealed class InventoryItemWidget(InventorySlotWidget slot) : Component, IPressHandler, IDragHandler
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Image Tone = null!;
    [Assigned] internal Label QuantityLabel = null!, LevelLabel = null!;
    [Assigned] internal Node LevelBadge = null!;

    Item _item = null!;
    Vector2 _pointerOffset;

    public float DragThreshold => 8;

    InventoryMenu Menu => field ??= Node.GetInParents<InventoryMenu>()!;

    public void SetItem(Item item)
    {
        _item = item;
        Node.Name = item.TemplateId;
        Icon.Load(ShellPictures.Of(item.TemplateId));
        Tone.Colour = item.IsStackable ? Theme.PrizeMint : Theme.PrizeSky;
        QuantityLabel.Text = $"{item.Quantity}";
        LevelBadge.Active = item.Level > 1;
        LevelLabel.Text = $"{item.Level}";
    }

    public void OnPointerDown(PointerEvent pointer) => _pointerOffset = Node.Rect.ToLocal(pointer.Position);

    public void OnPointerClick(PointerEvent pointer) => Menu.Info.Show(_item);

    public void OnBeginDrag(PointerEvent pointer)
    {
        Node.SetParent(Menu.DraggingLayer);
        Menu.ShowSlotsFor(_item);
    }

    public void OnDrag(PointerEvent pointer) => Node.Rect.Position = Menu.DraggingLayer.Rect.ToLocal(pointer.Position) - _pointerOffset;

    public void OnEndDrag(PointerEvent pointer)
    {
        Node.SetParent(slot.Node);
        Node.Rect.Position = Vector2.Zero;
        Menu.ShowSlotsFor(null);
        Menu.TrySwapItems(slot, _item, pointer.Position);
    }
}
