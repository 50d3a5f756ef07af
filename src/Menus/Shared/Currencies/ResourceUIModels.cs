namespace Gorvash.Menus;

/// <summary>An amount of a currency.</summary>
public interface IResourceUIModel
{
    eResource Resource { get; }

    int Amount { get; }
}

/// <summary>A fixed amount, such as a price or a prize.</summary>
sealed record BasicResourceUIModel(eResource Resource, int Amount) : IResourceUIModel
{
    public BasicResourceUIModel(string staticId, int amount) : this(staticId.ToResource(), amount) { }
}

/// <summary>The player's balance of a currency. `Amount` always returns the current value.</summary>
sealed class PlayerResourceUIModel(eResource resource, IWallet wallet) : IResourceUIModel
{
    public eResource Resource => resource;

    public int Amount => wallet.GetAmount(resource);
}

sealed record ResourceProgressBarUIModel(eResource Resource, int CurrentAmount, int MaxAmount) : IProgressBarUIModel;

/// <summary>A prize that is paid out in another currency.</summary>
sealed record ResourceConversionUIModel(IResourceUIModel OriginResource, IResourceUIModel ConvertedResource)
{
    public IResourceUIModel ConvertedStartingValue => new BasicResourceUIModel(ConvertedResource.Resource, 0);
}

/// <summary>What the player lacks to pay a price. The text of `KeyFormatLocalization` has one placeholder, for the amounts.</summary>
public record MissingResourcesPopupUIModel(IReadOnlyList<IResourceUIModel> MissingResources, string KeyFormatLocalization);
