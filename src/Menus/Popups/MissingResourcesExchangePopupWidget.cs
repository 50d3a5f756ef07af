/*
 * Shows a bubble at a price button that either takes a payment or leads to the shop. `AddTo`
 * builds the bubble under the UI container, and `Show` can then be called again and again with a
 * new model and button. `Refresh` picks the visible buttons from the model. The pay and shop
 * buttons go through `Close`, which hides the bubble and then runs the callback, while the close
 * button only hides it.
 */
using Autofac;

namespace Gorvash.Menus;

/// <summary>
/// If `ResourceToSpend` is set, the popup's button pays that price, and `Refused` is called if the player can't. Otherwise, the button
/// leads to the shop.
/// </summary>
sealed record ConfirmResourcesExpensePopupUIModel(
    string InfoText, IResourceUIModel? ResourceToSpend, Action? Accepted, Action? Refused = null);

sealed class MissingResourcesExchangePopupWidget(UISystem menus) : InfoPopupAutoHideWidget<ConfirmResourcesExpensePopupUIModel>
{
    const int AboveTheMenus = 5;

    static readonly Place Answer = Place.Item(320, 96);

    [Assigned] internal Label Text = null!;
    [Assigned] internal BuyButtonBasic PayButton = null!;
    [Assigned] internal GorvashButton ShopButton = null!, CloseButton = null!;

    /// <summary>
    /// The menu that was on top at the last `Show`. `OnUpdate` takes any other menu on top as a
    /// sign that the bubble's screen is covered or gone.
    /// </summary>
    Menu? _screen;

    public static MissingResourcesExchangePopupWidget AddTo(UISystem menus)
    {
        var bubble = new MissingResourcesExchangePopupWidget(menus) { ScreenOffset = new(0, 20) };
        menus.UIContainer.Add(new Node("MissingResourcesExchangePopup") {
            bubble,
            new Canvas(layer: AboveTheMenus),
            Buttons.Clear("Beside", Place.Fill).As(out bubble.HideButton),
            new Node("Bubble", Place.Centre(600, Place.Hug).Pivoted(.5f, 0)) {
                new Image(Theme.Hovering),
                new PointerShield(),
                new CanvasGroup().As(out bubble.Content),
                new VerticalLayout(24) { Padding = new Edges(32, 32, 32, 36), StretchesItems = true },
                Labels.Sentence("Text", Place.Item(0, Place.Hug), style: Theme.Message).Rich().As(out bubble.Text),
                Panels.Row("Answers", Place.Item(0, 96), Theme.GapBetweenCards).Holding(
                    Buttons.Icon("Close", "icon_close", Theme.Violet, Place.Item(96, 96)).As(out bubble.CloseButton),
                    Prices.Button("Pay", Theme.Mint, Answer).As(out bubble.PayButton),
                    Buttons.Text("ToShop", "UI_GO_TO_SHOP", Theme.Gold, Answer, "icon_shop").As(out bubble.ShopButton)),
            }.As(out bubble.Positioned),
        });
        // Comes after the tree, because the texts and buttons are null until the `As` calls above
        // have run.
        bubble.Initialize();
        return bubble;
    }

    public void Show(ConfirmResourcesExpensePopupUIModel model, Node button)
    {
        _screen = menus.TopMostMenu;
        Node.Active = true;
        SetData(model);

        var box = button.Rect.InWindow;
        // Points at the middle of the button's `Max.Y` edge. For a button from (100, 200) to (300,
        // 280), that is (200, 280).
        Show(box.Centre with { Y = box.Max.Y });
    }

    /// <summary>
    /// There are three cases. With a price, the pay button shows. Without one, the shop button
    /// shows if `Accepted` is set. With neither, as when `ShowMissing` gets no `toShop`, only the
    /// close button is left.
    /// </summary>
    public override void Refresh()
    {
        Text.Text = Model.InfoText;
        PayButton.Node.Active = Model.ResourceToSpend is not null;
        ShopButton.Node.Active = Model is { ResourceToSpend: null, Accepted: not null };
        if (Model.ResourceToSpend is { } price) PayButton.SetData([price]);
    }

    protected override void SubscribeToEventsInternal()
    {
        base.SubscribeToEventsInternal();
        On(CloseButton, () => Hide());
        On(ShopButton, () => Close(Model.Accepted));
        On(PayButton, () => Close(Model.Accepted));
        // If the player can't pay, the bubble closes only when the model has a `Refused` callback.
        // With null, `Close` returns at once and the bubble stays open.
        On(PayButton.OnNotEnoughResources, _ => Close(Model.Refused));
    }

    protected override void OnUpdate()
    {
        // The bubble is a child of the UI container and not of the button's menu, so it has to
        // notice by itself that the menu has changed.
        if (IsVisible && menus.TopMostMenu != _screen) Hide();
    }

    /// <summary>Closes and runs the answer. Ignores presses while it moves, so that a double click can't pay unseen or twice.</summary>
    void Close(Action? answer)
    {
        if (answer is null || !IsVisible || IsTransitioning) return;
        // Hiding comes before the answer. The other way round, it would close a bubble that the
        // answer had just shown.
        Hide();
        answer();
    }
}

sealed class TestMissingResourcesExchangePopupUIModel() : MenuSample<GorvashMenuView>("missing-resources", Layout)
{
    protected override void Fill(GorvashMenuView view)
    {
        var button = view.Node.GetInChildren<BuyButtonBasic>()!;
        button.SetCost(eResource.MONEY, 12_750);

        var scope = view.Node.Scene!.Scope;
        var text = scope.Resolve<ResourcesUIService>()
            .GetResourcesText([new BasicResourceUIModel(eResource.MONEY, 300)], "UI_MISSING_RESOURCES_HERO_IMPROVE_FORMAT");
        var bubble = MissingResourcesExchangePopupWidget.AddTo(scope.Resolve<UISystem>());
        // The callback is empty but not null, because `Close` ignores a press whose answer is
        // null, and the pay button would then do nothing.
        var offer = new ConfirmResourcesExpensePopupUIModel(text, new BasicResourceUIModel(eResource.GEMS, 15), () => { });
        // `Show` reads the button's rectangle and the topmost menu right away, so it runs .1
        // seconds after filling and not during it.
        view.Node.After(.1f, () => bubble.Show(offer, button.Node));
    }

    static Node Layout() => Frames.Screen(new GorvashMenuView(), "UI_GAME_TITLE",
        Prices.TopBar(eResource.MONEY, eResource.GEMS),
        Prices.Button("Improve", Theme.Mint, Place.BottomCentre(420, 128).Inset(0, 200)));
}
