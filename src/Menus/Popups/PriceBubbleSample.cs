/*
 * Shows a price bubble over a small screen with one price button. The button costs 12,750, the
 * text names 300 as missing and the bubble offers to pay 15 gems. These are fixed numbers, not
 * worked out from what the player owns or from an exchange rate.
 */
using Autofac;

namespace Gorvash.Menus;

sealed class PriceBubbleSample() : MenuSample<GorvashMenuView>("missing-resources", Layout)
{
    protected override void Fill(GorvashMenuView view)
    {
        var button = view.Node.GetInChildren<BuyButton>()!;
        button.SetCost(eResource.MONEY, 12_750);

        var scope = view.Node.Scene!.Scope;
        var text = scope.Resolve<ResourcesUIService>()
            .GetResourcesText([new BasicResourceUIModel(eResource.MONEY, 300)], "UI_MISSING_RESOURCES_HERO_IMPROVE_FORMAT");
        var bubble = PriceBubbleWidget.AddTo(scope.Resolve<UISystem>());
        var offer = new PriceBubble(text, new BasicResourceUIModel(eResource.GEMS, 15), () => { });
        // Put off by .1 seconds, because the bubble is placed by a button that has only just been
        // built.
        view.Node.After(.1f, () => bubble.Show(offer, button.Node));
    }

    static Node Layout() => Frames.Screen(new GorvashMenuView(), "UI_GAME_TITLE",
        Prices.TopBar(eResource.MONEY, eResource.GEMS),
        Prices.Button("Improve", Theme.Mint, Place.BottomCentre(420, 128).Inset(0, 200)));
}
