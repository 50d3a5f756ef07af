/*
 * Builds the node tree of the generic popup: a panel with a title, a message in a well and a row
 * of answers. The view is created first, because each `As(out view...)` stores a part in one of
 * its fields while the tree is being built. All three buttons are built every time, and
 * `GenericPopupMenuView.SetData` then activates either Confirm or Buy, and Cancel if the data asks
 * for it.
 */
namespace Gorvash.Menus;

static class GenericPopupLayout
{
    static readonly Place Answer = Place.Item(400, 128);

    public static Node Build()
    {
        var view = new GenericPopupMenuView();
        return Frames.Modal(view, new Node("Panel", Place.Centre(1000, Place.Hug)) {
            new Image(Theme.Panel),
            new VerticalLayout(32) { Padding = new Edges(56, 40, 56, 56), StretchesItems = true },
            Labels.Blank("Title", Theme.Title, Place.Item(0, 96)).As(out view.Title),
            new Node("Well", Place.Item(0, Place.Hug)) {
                new Image(Theme.Well),
                new VerticalLayout { Padding = 48, StretchesItems = true },
                Labels.Sentence("Message", Place.Item(0, Place.Hug), style: Theme.Message).As(out view.Message),
            },
            Panels.Row("Answers", Place.Item(0, 136), Theme.GapBetweenGroups, Align.Bottom).Holding(
                Buttons.Text("Cancel", "UI_CANCEL", Theme.Violet, Answer, style: Theme.Head).As(out view.CancelButton),
                Buttons.Plain("Confirm", Theme.Gold, Answer, Labels.Blank("Text", Theme.Head, Place.Within(new Edges(24, 0))))
                    .As(out view.ConfirmButton)
                    .As(out view.ConfirmLabel),
                Prices.Button("Buy", Theme.Mint, Answer, style: Theme.Head).As(out view.BuyButton)),
        });
    }
}
