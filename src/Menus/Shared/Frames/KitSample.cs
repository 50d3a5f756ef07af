/*
 * Fills one screen with ready-made pieces and preview data. Layout builds the node tree together
 * with a KitView, whose fields receive their widgets through `As(out ...)` while the tree is made.
 * When the menu is shown, the base class calls Fill, which pushes texts, costs and models into
 * those fields. Prizes appear on cards built by PrizeCard, and each card refreshes itself from its
 * model. The view answers one press itself: Gift sends gems flying to the counter in the top bar.
 */
namespace Gorvash.Menus;

/// <summary>The pieces that screens are built from, to be seen, tried and copied.</summary>
sealed class KitSample() : MenuSample<KitView>("kit", Layout)
{
    protected override void Fill(KitView view)
    {
        // The displayer clears its render when it is initialised, so a skin set before that would
        // be lost.
        view.Hero.ShowRender("SKIN_ZODO_DEFAULT");
        view.Progress.SetData(HeroProgressUIModel.TestHeroProgressUIModel);
        view.Road.SetData(new ResourceProgressBarUIModel(eResource.ESSENCE, 620, 800));
        view.Improve.SetData([new BasicResourceUIModel(eResource.POWER_TOKENS, 10), new BasicResourceUIModel(eResource.MONEY, 80)]);
        // SampleWallet holds 320 gems, so 900 is more than the balance. The costs on Improve, 10
        // tokens and 80 money, lie below the 24 and 12,450 held.
        view.TooDear.SetCost(eResource.GEMS, 900);
        view.Level.Text = "13";
        view.Speaker.Text = "Vezevir";
        view.Speech.Text = $"Press <color={Theme.Stress}>PLAY</color> and gather all the souls you can!";
        view.Tabs.TabButtons[2].SetLock(true);
        // Makes 201 prizes: a hero and 200 resources. `i % 5` runs through the enum values 0 to 4,
        // and the amounts rise from 30 to 30 + 10 * 199 = 2020.
        view.Prizes.Show([
            PrizeTypeUIModel.Hero("HERO_ZUVOD", "SKIN_ZUVOD_DEFAULT", "Zuvod"),
            .. Enumerable.Range(0, 200).Select(i => PrizeTypeUIModel.Of(new BasicResourceUIModel((eResource)(i % 5), 30 + 10 * i))),
        ]);
        view.Node.RefreshAlerts();
    }

    static Node Layout()
    {
        var view = new KitView();
        var card = new CellKind(PrizeCard, 216);
        // Must be set before the tree below is built, since that calls `view.Prizes.In`. The
        // lambda ignores its argument and returns the same kind each time.
        view.Prizes = new(_ => card);
        return Frames.Screen(view, "UI_GAME_TITLE",
            Tabs.Row(Place.At(520, 40, Place.Hug, 96),
                Tabs.Tab("First", "icon_crown", "UI_CONTINUE", 256),
                Tabs.Tab("Second", "icon_gift", "UI_NEW", 224).Holding(Badges.Word("UI_COST_FREE", Theme.Gain)),
                Tabs.Tab("Third", "icon_tree", "UI_OFF", 224, lockedKey: "UI_ONE_MOMENT")).As(out view.Tabs),
            Prices.TopBar(eResource.POWER_TOKENS, eResource.MONEY, eResource.GEMS),
            Panels.Stage("Stage").Holding(
                HeroProgressWidget.Layout(Place.At(48, 176, 496, 136)).As(out view.Progress),
                ResourceProgressBarWidget.Layout(Place.At(72, 344, 472, 40)).As(out view.Road),
                Prices.Button("Improve", Theme.Mint, Place.At(48, 416, 496, 128), "UI_CONTINUE").As(out view.Improve),
                Prices.Button("TooDear", Theme.Gold, Place.At(48, 576, 240, 96)).As(out view.TooDear),
                Buttons.Toggle("Toggle", Place.At(312, 576, 232, 96)),
                Displayers.OnPodium(Place.At(580, 560, 400, 155), toySize: 480, spins: true).As(out view.Hero),
                Buttons.Tile("Tile", "icon_quests", "UI_NEW", Place.At(1016, 184, 144, 128)).Holding(Badges.Count().When<Anything>()),
                Buttons.Icon("Icon", "icon_chat", Theme.Violet, Place.At(1192, 200, 96, 96)).Holding(Badges.Dot().When<Anything>()),
                Badges.Level(Place.At(1320, 208, 80, 80), Theme.Sky, Theme.Number).As(out view.Level),
                Cards.Bubble("Bubble", Place.At(1456, 184, 416, 142), Align.Left,
                    Buttons.Text("Gems", "UI_COST_FREE", Theme.Violet, Place.Centre(368, 96).Moved(0, 4), "currency_gem")
                        .As(out view.Gift)),
                Cards.DialogBox(Place.At(1016, 424, 856, 240), textLeft: 56, out view.Speaker, out view.Speech, out _),
                view.Prizes.In("Prizes", Axis.Horizontal, Place.At(32, 760, 1888, 280), Theme.GapBetweenCards)));
    }

    static Node PrizeCard()
    {
        // Used twice below: Card gets the widget to pass data to, and the button holds the node
        // itself.
        var prize = PrizeTypeWidget.Layout(Place.Within(new Edges(12, 12, 12, Theme.PanelLip)));
        return new Node("Card") { new Card(prize.Require<PrizeTypeWidget>()) }
            .Holding(Cards.Glow(Theme.Gain), Buttons.Card("Claim", Theme.Berry, Place.Fill, prize, Badges.Tick()));
    }

    sealed class Card(PrizeTypeWidget prize) : PooledWidget<PrizeTypeUIModel>
    {
        public override void RefreshData()
        {
            prize.SetData(Model);
            // Set both ways, so that a card given a new model loses an earlier glow. A null
            // ResourceModel does not equal GEMS, which leaves the glow off. The lookup depends on
            // the node's name.
            Node.Find("Glow")!.Active = Model.ResourceModel?.Resource == eResource.GEMS;
        }
    }

    sealed class Anything : IAlertIndicatorCondition
    {
        public bool ShouldIndicatorBeVisible => true;
    }
}

sealed class KitView : GorvashMenuView
{
    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;

    [Assigned] internal GorvashTabButtonsGroup Tabs = null!;
    [Assigned] internal HeroProgressWidget Progress = null!;
    [Assigned] internal ResourceProgressBarWidget Road = null!;
    [Assigned] internal BuyButtonBasic Improve = null!, TooDear = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal GorvashButton Gift = null!;
    [Assigned] internal Label Level = null!, Speaker = null!, Speech = null!;
    [Assigned] internal WidgetList<PrizeTypeUIModel> Prizes = null!;

    protected override void SubscribeToEventsInternal() => On(Gift, () =>
    {
        // Single throws unless exactly one gem counter lies under this view, so a second one on
        // the screen would break the press.
        var gems = Node.GetAllInChildren<ParticularResourceWidget>().Single(counter => counter.Resource == eResource.GEMS);
        _effects.ShowResourceExplosion(eResource.GEMS, Gift.Node);
        _effects.AddResourceAnimated(eResource.GEMS, Gift.Node, gems.FxPosition);
    });
}
