/*
 * Builds the node trees of the two feature pages, which differ only in their view and the text of
 * their button. `Build` stores the title, the pool of steps and the close button in the view, and
 * gives the pool `Step` as its factory. `SetData` later writes through these fields, so the layout
 * has to assign them first.
 */
namespace Gorvash.Menus;

static class FeaturePageLayout
{
    public static Node Info() => Build(new FeatureInfoMenuView(), "UI_FEATURE_UNDERSTOOD");

    public static Node PlayGame() => Build(new PlayGameFeatureMenuView(), "UI_FEATURE_START");

    static Node Build(FeaturePageView view, string buttonKey) => Frames.Bare(view,
        Backdrops.Violet(),
        Labels.Blank("Title", Theme.Title, Place.TopCentre(1600, 112).Inset(0, 48)).With(new Arrival(up: 80)).As(out view.Title),
        Panels.Row("Steps", Place.Centre(1824, 620).Moved(0, 16), Theme.GapBetweenGroups).With(view.Steps = new(Step)),
        Buttons.Big("Continue", buttonKey, Theme.Gold, Place.BottomCentre(420, 136).Inset(0, Theme.EndMargin), Theme.Big)
            .As(out view.CloseButton));

    static Node Step()
    {
        // Created before its nodes, because they are stored in its fields. It gets both an icon
        // and a toy, and `RefreshData` activates one of them.
        var step = new FeatureStepWidget();
        var arrival = new Arrival(up: -100, scale: .8f) { Stagger = .06f };
        return Panels.Plate("Step", Theme.Panel, Place.Item(500, 590)).With(step, arrival).Holding(
            Cards.Showcase(Place.At(20, 20, 460, 340), Theme.PrizeBlue,
                Pictures.Icon(null, 200).With(new Swaying(2.8f) { Up = 6 }).As(out step.Icon),
                CharacterDisplayerView.Create(Place.Centre(328, 328), ToyFraming.Whole).As(out step.Toy)).As(out step.Tone),
            Badges.Level(Place.At(-16, -16, 88, 88), Theme.Sky, Theme.Head).As(out step.Number),
            Labels.Blank("Heading", Theme.Head, Place.At(24, 376, 452, 64)).As(out step.Heading),
            Labels.Sentence("Description", Place.At(32, 448, 436, 116), Align.Top).As(out step.Description));
    }
}
