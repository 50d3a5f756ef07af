using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// Opens the shop for a player who is short of gems or coins. It is an interface because the shop opens other features' screens, and so
/// these can't refer to the shop directly.
/// </summary>
interface IShopEntrance
{
    void ShowResources();
}

/// <summary>What a price still lacks, and what that would cost in gems.</summary>
sealed record MissingResourcesExchangePopupUIModel(
    IReadOnlyList<IResourceUIModel> MissingResources, string KeyFormatLocalization, IResourceUIModel ExchangeCost)
    : MissingResourcesPopupUIModel(MissingResources, KeyFormatLocalization);

/// <summary>
/// Shows bubbles above a price button. Only one is open at a time. It closes when it is answered, when the player taps beside it, or when
/// its screen is no longer on top.
/// `formatKey` is the key of a text with one placeholder, for the amounts.
/// </summary>
sealed class MissingResourcesService(GorvashUISystem uiSystem, ResourcesUIService resources, PlayerResourcesService rates, Texts texts)
{
    MissingResourcesExchangePopupWidget Bubble => field ??= MissingResourcesExchangePopupWidget.AddTo(uiSystem);

    /// <summary>Tells what is missing, with a button to the shop if `toShop` leads there.</summary>
    public void ShowMissing(IEnumerable<IResourceUIModel> cost, string formatKey, Node button, Action? toShop) =>
        Bubble.Show(new ConfirmResourcesExpensePopupUIModel(
            resources.GetResourcesText(Missing(cost), formatKey), ResourceToSpend: null, toShop), button);

    /// <summary>
    /// Offers to pay with gems what is missing. `withChange` must make the purchase; `withoutChange` runs if there are too few gems.
    /// </summary>
    public void ShowExchange(IEnumerable<IResourceUIModel> cost, string formatKey, Node button, Action withChange, Action? withoutChange)
    {
        var model = GetExchangeModel(cost, formatKey);
        var text = resources.GetResourcesText(model.MissingResources, formatKey);
        Bubble.Show(new ConfirmResourcesExpensePopupUIModel(text, model.ExchangeCost, withChange, withoutChange), button);
    }

    /// <summary>Asks before something is spent.</summary>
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
