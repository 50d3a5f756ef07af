/*
 * Sells the premium pass in a popup that shows up to two characters, or a treasure picture if
 * there are none to show. The controller turns the active season into a `PremiumPassUIModel`, and
 * the view spreads that model over the button, the displayers and the treasure. The layout has to
 * assign these fields before `SetData` runs. The samples at the end fill the same layout with
 * fixed data, without a controller.
 */
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Offers the premium pass of the current season.</summary>
sealed class PremiumPassPopupMenuController(
    SeasonPassEventsSystem seasons,
    SeasonPassRemoteService remote,
    MissingResourcesService missing,
    PrizesUIService prizes,
    Lazy<IShopEntrance> shop,
    Lazy<LoadingPopupMenuController> loadingPopup) : GorvashMenuController<PremiumPassPopupMenuView>(PremiumPassPopupLayout.Build)
{
    protected override void SubscribeToEventsInternal()
    {
        // The request starts in the callback of `HideMenu`, so this popup goes away before the
        // loading popup covers the wait.
        On(Menu.BuyButton, () => HideMenu().AppendCallback(() => loadingPopup.Value.While(remote.AsyncUnlockPremium)));
        On(Menu.BuyButton.OnNotEnoughResources, _ =>
            missing.ShowMissing(Menu.BuyButton.Cost, "UI_MISSING_RESOURCES_UNLOCK_PREMIUM_PASS_FORMAT", Menu.BuyButton.Node,
                OnMissingResourcesButtonClicked));
        // Fills the popup again when a season starts, so that the price and the figures are those
        // of the new season.
        On<OnSeasonPassStarted>(_ => OnMenuShowStarted());
    }

    public override void OnMenuShowStarted()
    {
        // Without an active season nothing is set, and the view keeps whatever it showed before.
        if (seasons.CurrentActiveSeasonPass is not { } season) return;

        var shown = season.GetHeroesAndSkins()
            .Select(prize => prizes.Of(prize))
            .ToLookup(prize => prize.PrizeType, prize => prize.PrizeIconName);
        // A lookup gives an empty sequence for a missing key, so a season without skins or heroes
        // needs no check here.
        var skins = shown[ePrizeType.SKIN];
        // With hero H and skins A and B, the left is H and the right is A. Without a hero, the
        // left is B and the right is A. With skin A alone, the left is null and only the right is
        // shown.
        Menu.SetData(new(
            new BasicResourceUIModel(eResource.GEMS, season.StaticModel.premiumCost),
            LeftRenderSkinId: shown[ePrizeType.HERO].FirstOrDefault() ?? skins.ElementAtOrDefault(1),
            RightRenderSkinId: skins.FirstOrDefault()));
    }

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}

/// <summary>The two renders are a hero and a skin of the season, or two skins. They are null if the season has none.</summary>
sealed record PremiumPassUIModel(IResourceUIModel PremiumCost, string? LeftRenderSkinId, string? RightRenderSkinId)
{
    /// <summary>
    /// True if either side has an id; the view shows the treasure only when this is false.
    /// </summary>
    public bool IncludesCharacterOrSkin => (LeftRenderSkinId ?? RightRenderSkinId) is not null;
}

sealed class PremiumPassPopupMenuView : GorvashMenuView
{
    [Assigned] internal BuyButtonBasic BuyButton = null!;
    [Assigned] internal CharacterDisplayerWidget Left = null!, Right = null!;
    [Assigned] internal Node Resources = null!;

    public void SetData(PremiumPassUIModel model)
    {
        BuyButton.SetData([model.PremiumCost]);
        Resources.Active = !model.IncludesCharacterOrSkin;
        Show(Left, model.LeftRenderSkinId);
        Show(Right, model.RightRenderSkinId);
    }

    protected override void PostHide()
    {
        // `Show` gives both displayers a render, so both are released here once the popup is
        // hidden.
        Left.ReleaseRender();
        Right.ReleaseRender();
    }

    /// <summary>Shows a skin, or hides the displayer if there is none, so that the other one moves to the middle.</summary>
    static void Show(CharacterDisplayerWidget displayer, string? skinId)
    {
        displayer.Node.Active = skinId is not null;
        displayer.ShowRender(skinId);
    }
}

static class PremiumPassPopupLayout
{
    /// <summary>
    /// Shared by the row and the figures in it, so that both keep the same height.
    /// </summary>
    const float FigureHeight = 156;

    public static Node Build()
    {
        var view = new PremiumPassPopupMenuView();
        return Frames.Popup(view, "UI_PREMIUM_PASS_TITLE", Place.Centre(1280, 960),
            Cards.Showcase(Place.Top(456), Colour.Rgb(0x6A43B4),
                Panels.Row("Figures", Place.Bottom(FigureHeight).Inset(0, 12), gap: 160).Holding(
                    Figure().As(out view.Left),
                    Figure().As(out view.Right)),
                OfferPieces.Treasure().As(out view.Resources)),
            Pictures.Named("icon_crown", Place.At(96, 484, 124, 124)).With(new Swaying(1.6f) { Up = 5 }),
            Labels.Sentence("Perks", Place.At(244, 484, 880, 124), Align.Left, Theme.Message, "UI_PREMIUM_PASS_PERKS"),
            Prices.Button("Buy", Theme.Gold, Place.BottomCentre(460, 124), style: Theme.Big).As(out view.BuyButton));
    }

    static Node Figure() => Displayers.OnPodium(Place.Item(400, FigureHeight), toySize: 344);
}

abstract class TestPremiumPassUIModel(string name, string? left, string? right)
    : MenuSample<PremiumPassPopupMenuView>(name, PremiumPassPopupLayout.Build)
{
    protected override void Fill(PremiumPassPopupMenuView view) =>
        view.SetData(new(new BasicResourceUIModel(eResource.GEMS, 250), left, right));
}

sealed class PremiumPassSample() : TestPremiumPassUIModel("premium-pass", "SKIN_VEZEVIR_STARGAZER", "SKIN_DOVEDU_PUMPKIN");

/// <summary>
/// Two nulls hide both displayers and bring up the treasure, the case that the sample above doesn't
/// reach.
/// </summary>
sealed class PlainPremiumPassSample() : TestPremiumPassUIModel("premium-pass-plain", left: null, right: null);
