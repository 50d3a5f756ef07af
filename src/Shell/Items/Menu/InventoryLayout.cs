namespace Gorvash.Shell;

static class InventoryLayout
{
    const float SlotSize = 176, Gap = 16;

    public static Node Build()
    {
        var menu = new InventoryMenu();
        return ShellFrames.Screen(menu, "SHELL_INVENTORY",
            Slots("Bag", "SHELL_BAG", Place.At(48, 176, 1008, 684), columns: 5).As(out menu.Bag),
            Slots("Equipment", "SHELL_EQUIPMENT", Place.At(1080, 176, 792, 300), columns: 4).As(out menu.Equipment),
            Info(menu, Place.At(1080, 500, 792, 360)),
            Panels.Plate("Brewing", Theme.Deep, Place.At(48, 884, 1008, 156)).Holding(
                Pictures.Named(ShellPictures.Of(InventoryMenu.Tea), Place.Left(112, 112).Inset(28, 4)),
                Labels.Sentence("Recipe", Place.At(160, 20, 540, 110), Align.Left, key: "SHELL_RECIPE"),
                Buttons.Text("Craft", "SHELL_CRAFT", Theme.Gold, Place.Right(272, 104).Inset(28, 4)).As(out menu.CraftButton)),
            DropTarget("Anvil", "relic_032", "SHELL_IMPROVE", Place.At(1080, 884, 384, 156)).As(out menu.Anvil),
            DropTarget("Bin", "shell_bin", "SHELL_BIN", Place.At(1488, 884, 384, 156)).As(out menu.Bin),
            new Node("Dragging").As(out menu.DraggingLayer),
            Panels.Warning(Place.BottomCentre(Place.Hug, 88).Inset(0, 230)).As(out menu.Warning));
    }

    public static Node Slot(InventorySlotWidget slot) => Panels.Plate("Slot", Theme.Well, Place.Item(0, 0))
        .With(slot, new CanvasGroup().As(out slot.Group))
        .Holding(Labels.Blank("Category", Theme.Small, Place.Within(8), colour: Theme.UnlitTone).As(out slot.CategoryLabel));

    public static Node Item(InventoryItemWidget item) => new Node("Item", Place.Centre(SlotSize - 16, SlotSize - 16)) { item }.Holding(
        Cards.Showcase(Place.Fill, Theme.PrizeSky, Pictures.Icon(null, 112).As(out item.Icon)).As(out item.Tone),
        Labels.Blank("Quantity", Theme.Number, Place.BottomRight(100, 44).Inset(14, 8), Align.Right).As(out item.QuantityLabel),
        Badges.Level(Place.TopLeft(56, 56).Inset(-4, -4), Theme.Tokens).As(out item.LevelBadge).As(out item.LevelLabel));

    static Node Slots(string name, string titleKey, Place place, int columns)
    {
        var widget = new InventoryWidget();
        var grid = new GridLayout(SlotSize, SlotSize, Gap) { Columns = columns, Align = Align.Top };
        return Panels.Plate(name, Theme.Panel, place).With(widget).Holding(
            Labels.Plain(titleKey, Theme.Head, Place.Top(88)),
            new Node("Slots", Place.Within(new Edges(16, 92, 16, 16))) { grid }.As(out widget.SlotsContainer));
    }

    static Node Info(InventoryMenu menu, Place place)
    {
        var info = menu.Info = new ItemInfoWidget();
        return Panels.Plate("About", Theme.Deep, place).Holding(
            Labels.Sentence("Hint", Place.Within(64), style: Theme.Message, key: "SHELL_INVENTORY_HELP").As(out info.Hint),
            new Node("Info") { info, new Arrival(scale: .9f) }.Inactive().Holding(
                Cards.Showcase(Place.At(24, 24, 240, 306), Theme.PrizeSky, Pictures.Icon(null, 170).As(out info.Icon)),
                Labels.Blank("Name", Theme.Head, Place.At(292, 24, 476, 64), Align.Left).As(out info.NameLabel),
                Labels.Blank("Type", Theme.Label, Place.At(292, 92, 476, 40), Align.Left, Theme.Coins).As(out info.TypeLabel),
                Labels.Blank("Categories", Theme.Label, Place.At(292, 136, 476, 40), Align.Left, Theme.Sky).As(out info.CategoriesLabel),
                Labels.Sentence("Description", Place.At(292, 196, 476, 134), Align.TopLeft).As(out info.DescriptionLabel)));
    }

    static Node DropTarget(string name, string picture, string textKey, Place place) => Panels.Plate(name, Theme.Deep, place).Holding(
        Pictures.Named(picture, Place.Left(112, 112).Inset(28, 0)),
        Labels.Sentence("Words", Place.At(156, 20, 208, 116), Align.Left, key: textKey));
}
