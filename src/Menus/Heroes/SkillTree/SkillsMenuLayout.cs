using System.Numerics;

namespace Gorvash.Menus;

static class SkillsMenuLayout
{
    const float SheetWidth = 1296, HeadHeight = 168, TabsWidth = 144;

    public static Node Build()
    {
        var view = new SkillsMenuView();
        var tree = SkillTree(view);
        var sheet = Place.Between(1, 0, 1, 1).Pivoted(1, .5f) with { SizeDelta = new(SheetWidth, 0) };

        return Frames.Bare(view,
            Buttons.Clear("Beside", Place.Fill).As(out view.CloseButtonAlt),
            new Node("Sheet", sheet) {
                new Image(Colour.Rgb(0x4A3A88)),
                new PointerShield(),
                (view.UIAnimationBase = new SkillsMenuUIAnimation()),
                Backdrops.Eyes(),
                new Node("List", Place.Within(new Edges(0, HeadHeight, 0, 0))) {
                    new ScrollView(Axis.Vertical, tree).As(out view.List),
                    new CanvasGroup().As(out view.ListInput),
                    new Clipping(),
                    tree,
                },
                Popup().As(out view.Popup),
                Head(view),
                new Node("Edge", Place.Between(0, 0, 0, 1) with { SizeDelta = new(6, 0) }) { new Image(Theme.Ink) },
            });
    }

    static Node Head(SkillsMenuView view) => new Node("Head", Place.Top(HeadHeight)) { new Image(Colour.Rgb(0x2E2259)) }.Holding(
        new Node("Rule", Place.Bottom(4)) { new Image(Theme.Ink) },
        Panels.Row("Heading", Place.At(48, 36, Place.Hug, 96), align: Align.Left).Holding(
            Labels.Plain("UI_SKILL_TREE", Theme.Title, Place.Item(Place.Hug, 96)),
            Badges.Count(Place.Item(40, 40)).AsAlert().As(out view.NewAvailableNodes)),
        new Node("Counters", Place.Within(new Edges(0, 0, 120, 0))) { Prices.TopBar(eResource.MONEY, eResource.GEMS) },
        Buttons.Icon(UISystem.BackButtonName, "icon_close", Theme.Violet, Place.TopRight(96, 96).Inset(48, 40)).As(out view.CloseButton));

    static Node SkillTree(SkillsMenuView view)
    {
        var tree = view.SkillTree = new SkillTreeWidget();
        return new Node("Tree", Place.Top(0)) {
            tree,
            new Node("Sectors") { new VerticalLayout { StretchesItems = true } }.With(tree.Sectors = new(Sector)),
            new Node("Branches", Place.Within(new Edges(TabsWidth, 0, 0, 0))).Holding(
                new Node("Outlines").With(tree.Outlines = new(ConnectorWidget.Layout(24, Theme.Ink))),
                new Node("Lines").With(tree.NodesConnectors = new(ConnectorWidget.Layout(14, Colour.Rgb(0x7767C6)))),
                new Node("LitLines").With(tree.LitLines = new(ConnectorWidget.Layout(14, Theme.Gain))),
                new Node("Nodes").With(tree.Nodes = new(() => SkillNode(view)))),
        };
    }

    static Node Sector()
    {
        var sector = new SkillTreeLevelSectorWidget();
        return new Node("Sector", Place.Item(0, SkillTreeShape.SECTOR_HEIGHT)) {
            sector,
            Panels.Veil(.3f).As(out sector.Veil),
            new Node("Separator", Place.Bottom(4)) {
                new Image(null, Theme.Secondary.WithAlpha(.3f)) { TileOffset = Vector2.Zero },
                new IconWidget("dash"),
            },
            Panels.Plate("Tab", Theme.Violet, Place.Left(TabsWidth + 8, 112).Inset(-24, 0)).As(out sector.Tab).Holding(
                Labels.Plain("UI_SORT_LEVEL", Theme.Small, Place.Within(new Edges(24, 12, 0, 60))).As(out sector.Word),
                Labels.Blank("Level", Theme.Head, Place.Within(new Edges(24, 40, 0, 14))).As(out sector.Level)),
        };
    }

    static Node SkillNode(SkillsMenuView view)
    {
        var node = new SkillNodeWidget(view.ShowSkillInfoPopup);
        var medallion = Medallions.Of(Place.Centre(152, 152), Theme.PrizeBlue, out node.Icon).As(out node.Rim);
        medallion.Children[0].As(out node.Inside);

        return new Node("Node", Place.TopCentre(152, 152).Pivoted(.5f, .5f)) {
            node,
            Pictures.Named("particle_glow", Place.Centre(360, 360)).As(out node.Glow),
            Panels.Plate("Ring", Theme.Disc(90), Place.Centre(180, 180), Theme.Cream).As(out node.Ring),
            Buttons.Plain("Skill", face: null, Place.Fill,
                medallion,
                Panels.Plate("Price", Theme.Disc(24), Place.BottomCentre(144, 48).Moved(0, -24), Theme.Night).As(out node.Price)
                    .Holding(Prices.Amount(Theme.Label, Place.Fill).As(out node.Cost)),
                Badges.Tick(Place.BottomRight(48, 48)).As(out node.Acquired),
                Badges.Lock(Place.TopRight(48, 48)).As(out node.Lock),
                Badges.Dot(Place.TopRight(28, 28).Inset(8, 8)).As(out node.NewAlert)).With(new Targetable()).As(out node.Button),
        };
    }

    static Node Popup()
    {
        var popup = new SkillInfoPopupWidget();
        var bubble = Cards.Bubble("Bubble", Place.Centre(SkillInfoPopupWidget.Width, Place.Hug), Align.Left,
            Labels.Blank("Name", Theme.Speech with { Weight = 800 }, Place.Item(0, 60), colour: Theme.Ink).As(out popup.Name),
            Labels.Sentence("Description", Place.Item(0, Place.Hug)).Rich().As(out popup.Desc),
            Labels.Blank("Obstacle", Theme.Imprint, Place.Item(0, 40), colour: Theme.Stress).As(out popup.Obstacle),
            Panels.Row("Acquired", Place.Item(0, 56)).As(out popup.Acquired).Holding(
                Badges.Tick(Place.Item(48, 48)),
                Labels.Plain("UI_SKILL_ACQUIRED", Theme.Imprint, Place.Item(Place.Hug, 40), colour: Theme.Ink)),
            Prices.Button("Buy", Theme.Gold, Place.Item(0, 104), "UI_SKILL_BUY", Theme.Head)
                .With(new Targetable("SKILL_BUY"))
                .As(out popup.BuyButton));
        popup.Desc.Colour = Theme.Night;
        popup.Point = bubble.Children[0];

        bubble.As(out popup.Positioned).With(
            new PointerShield(),
            new CanvasGroup().As(out popup.Content),
            new VerticalLayout(16) { Padding = new Edges(24, 20, 24, 36), StretchesItems = true });

        var beside = Buttons.Clear("BesideSkill", Places.Everywhere).As(out popup.HideButton);
        return new Node("SkillInfo") { popup, Panels.Veil(.16f), beside, bubble };
    }
}

/// <summary>Slides the node in from the window's right edge, and out again.</summary>
sealed class SkillsMenuUIAnimation : UIVisibilityAnimationBase
{
    public const float ShiftDuration = .3f;

    public override float Duration => ShiftDuration;

    protected override Sequence ShowInternal() => Slide(1, 0);

    protected override Sequence HideInternal() => Slide(0, 1);

    Sequence Slide(float from, float to) => Node.Sequence()
        .Append(Node.Tween(ShiftDuration, t => Node.LocalPosition = Vector3.UnitX * Node.Rect.Size.X * float.Lerp(from, to, t)));
}
