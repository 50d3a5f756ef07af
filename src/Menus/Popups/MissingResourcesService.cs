using Gorvash.Client;

namespace Gorvash.Menus;

/// The way to the shop for whoever is short of gems or coins. The shop opens other features' screens, so they don't know it by name.
interface IShopEntrance
{
    void ShowResources();
}

/// What a price still lacks, and what that would cost in gems.
sealed record MissingResourcesExchangePopupUIModel(
    IReadOnlyList<IResourceUIModel> MissingResources, string KeyFormatLocalization, IResourceUIModel ExchangeCost)
    : MissingResourcesPopupUIModel(MissingResources, KeyFormatLocalization);

/// The bubbles that rise over a price button. One is up at a time, and it goes when it is answered, when the player taps beside it,
/// or when its screen is no longer on top. A format is the key of a text with one place, for the amounts.
sealed class MissingResourcesService(GorvashUISystem uiSystem, ResourcesUIService resources, PlayerResourcesService rates, Texts texts)
{
    MissingResourcesExchangePopupWidget Bubble => field ??= MissingResourcesExchangePopupWidget.AddTo(uiSystem);

    /// Tells what is missing, with a button to the shop if `toShop` leads there.
    public void ShowMissing(IEnumerable<IResourceUIModel> cost, string formatKey, Node button, Action? toShop) =>
        Bubble.Show(new ConfirmResourcesExpensePopupUIModel(
            resources.GetResourcesText(Missing(cost), formatKey), ResourceToSpend: null, toShop), button);

    /// Offers to pay what is missing with gems. `withChange` has to make the purchase; `withoutChange` runs if the gems are short too.
    public void ShowExchange(IEnumerable<IResourceUIModel> cost, string formatKey, Node button, Action withChange, Action? withoutChange)
    {
        var model = GetExchangeModel(cost, formatKey);
        var text = resources.GetResourcesText(model.MissingResources, formatKey);
        Bubble.Show(new ConfirmResourcesExpensePopupUIModel(text, model.ExchangeCost, withChange, withoutChange), button);
    }

    /// Asks before something is spent.
    public void ShowConfirm(IResourceUIModel price, Node button, Action confirmed) =>
        Bubble.Show(new ConfirmResourcesExpensePopupUIModel(texts.Get("UI_CONFIRM_PURCHASE"), price, confirmed), button);

    public MissingResourcesExchangePopupUIModel GetExchangeModel(IEnumerable<IResourceUIModel> cost, string formatKey)
    {
        var missing = Missing(cost);
        var gems = missing.Sum(part => rates.ConvertToPremiumResource(part.Resource.ToStaticId(), part.Amount));
        return new(missing, formatKey, new BasicResourceUIModel(eResource.GEMS, gems));
    }

    IResourceUIModel[] Missing(IEnumerable<IResourceUIModel> cost) =>
    [
        .. cost.Select(part => new BasicResourceUIModel(part.Resource, part.Amount - resources.GetResourceAmount(part.Resource)))
            .Where(part => part.Amount > 0),
    ];
}
