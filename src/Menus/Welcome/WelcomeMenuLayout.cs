/*
 * Builds the node tree of the welcome screen. Build creates the view and places the backdrop, hero
 * and title, while NameInput returns the panel for typing the name. Both fill their widget's
 * references through `As(out ...)` as the tree grows, so each widget must be created before the
 * nodes that it refers to.
 */
namespace Gorvash.Menus;

static class WelcomeMenuLayout
{
    public static Node Build()
    {
        var view = new WelcomeMenuView();
        return Frames.Bare(view,
            Backdrops.Violet(),
            Panels.Stage("Stage").Holding(
                Backdrops.Rays(Place.Centre(1300, 1300).Moved(-480, 0)),
                Displayers.OnPodium(Place.At(190, 740, 580, 224), toySize: 720, spins: true).As(out view.Hero),
                Labels.Plain("UI_WELCOME_TITLE", Theme.Result, Place.At(900, 140, 860, 144)).With(new Arrival(up: 80)),
                NameInput(Place.At(900, 320, 860, 560)).With(new Arrival(right: 120)).As(out view.NameInput)));
    }

    static Node NameInput(Place place)
    {
        var input = new NameInputWidget();
        // The border surrounds the field by 6 on each side: 56 + 6 = 62, 136 + 6 = 142, 748 - 12 =
        // 736 and 124 - 12 = 112. Change both places together, or the frame becomes uneven.
        return Panels.Plate("NameInput", Theme.Panel, place).With(input).Holding(
            Labels.Plain("UI_WELCOME_QUESTION", Theme.Head, Place.At(40, 40, 780, 64)),
            Panels.Plate("Border", Theme.Tag, Place.At(56, 136, 748, 124)).As(out input.Border),
            new Node("NameField", Place.At(62, 142, 736, 112)) {
                new Image(Theme.Tag, Theme.Night),
                new InputField(Theme.Speech, Theme.Cream, new Edges(32, 8)).As(out input.Field),
            },
            Labels.Sentence("Alert", Place.At(56, 280, 748, 72), Align.Top).As(out input.Alert),
            Buttons.Big("Accept", "UI_WELCOME_ACCEPT", Theme.Gold, Place.BottomCentre(460, 136).Inset(0, 48), Theme.Big)
                .As(out input.AcceptButton));
    }
}
