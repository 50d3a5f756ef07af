using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The balances that screens show: the player's, or a sample's.</summary>
public interface IWallet
{
    int GetAmount(eResource resource);
}

sealed class WalletService(PlayerResourcesService resources) : IWallet
{
    /// <summary>Counters ask in every picture.</summary>
    static readonly string[] Ids = [.. Enum.GetValues<eResource>().Select(resource => resource.ToStaticId())];

    public int GetAmount(eResource resource) => resources.GetAmount(Ids[(int)resource]);
}

/// <summary>Currencies as screens need them: their names and looks, and what the player has.</summary>
public sealed class ResourcesUIService(IWallet wallet, Texts texts)
{
    public string GetResourceName(eResource resource) => texts.In("RESOURCES").Get($"{resource}");

    public string GetResourceDescription(eResource resource) => texts.In("RESOURCES").Get($"{resource}_DESC");

    public int GetResourceAmount(eResource resource) => wallet.GetAmount(resource);

    public bool HasEnoughResource(eResource resource, int amount) => wallet.GetAmount(resource) >= amount;

    /// <summary>It follows the player's balance.</summary>
    public IResourceUIModel CreateCurrencyModel(eResource resource) => new PlayerResourceUIModel(resource, wallet);

    /// <summary>For a label that is `Rich`.</summary>
    public string GetResourcesText(IEnumerable<IResourceUIModel> amounts, string formatKey) =>
        texts.Get(formatKey, string.Join("  + ", amounts.Select(amount => amount.Resource.ToSpriteAssetAmount(amount.Amount))));

    public MissingResourcesPopupUIModel GetMissingResourcesPopupModel(IResourceUIModel required, string formatKey) =>
        new([new BasicResourceUIModel(required.Resource, required.Amount - wallet.GetAmount(required.Resource))], formatKey);
}
