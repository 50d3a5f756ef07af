using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The balances that screens show: the player's, or a sample's.</summary>
public interface IWallet
{
    int GetAmount(eResource resource);
}

sealed class WalletService(PlayerResourcesService resources) : IWallet
{
    /// <summary>The ids of all currencies. They are kept, since counters need them in every picture.</summary>
    static readonly string[] Ids = [.. Enum.GetValues<eResource>().Select(resource => resource.ToStaticId())];

    public int GetAmount(eResource resource) => resources.GetAmount(Ids[(int)resource]);
}

/// <summary>Tells screens the names of currencies and the player's balances.</summary>
public sealed class ResourcesUIService(IWallet wallet, Texts texts)
{
    public string GetResourceName(eResource resource) => texts.In("RESOURCES").Get($"{resource}");

    public string GetResourceDescription(eResource resource) => texts.In("RESOURCES").Get($"{resource}_DESC");

    public int GetResourceAmount(eResource resource) => wallet.GetAmount(resource);

    public bool HasEnoughResource(eResource resource, int amount) => wallet.GetAmount(resource) >= amount;

    /// <summary>Returns a model whose amount is always the player's current balance.</summary>
    public IResourceUIModel CreateCurrencyModel(eResource resource) => new PlayerResourceUIModel(resource, wallet);

    /// <summary>Returns a text with the amounts and their icons, for a label that is `Rich`.</summary>
    public string GetResourcesText(IEnumerable<IResourceUIModel> amounts, string formatKey) =>
        texts.Get(formatKey, string.Join("  + ", amounts.Select(amount => amount.Resource.ToSpriteAssetAmount(amount.Amount))));

    public MissingResourcesPopupUIModel GetMissingResourcesPopupModel(IResourceUIModel required, string formatKey) =>
        new([new BasicResourceUIModel(required.Resource, required.Amount - wallet.GetAmount(required.Resource))], formatKey);
}
