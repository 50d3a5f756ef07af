namespace Gorvash.Menus;

/// An amount of a currency.
public interface IResourceUIModel
{
    eResource Resource { get; }

    int Amount { get; }
}

/// A price or a prize.
sealed record BasicResourceUIModel(eResource Resource, int Amount) : IResourceUIModel
{
    public BasicResourceUIModel(string staticId, int amount) : this(staticId.ToResource(), amount) { }
}

/// What the player has, at whatever moment it is read.
sealed class PlayerResourceUIModel(eResource resource, IWallet wallet) : IResourceUIModel
{
    public eResource Resource => resource;

    public int Amount => wallet.GetAmount(resource);
}

sealed record ResourceProgressBarUIModel(eResource Resource, int CurrentAmount, int MaxAmount) : IProgressBarUIModel;

/// A prize that is paid out in another currency.
sealed record ResourceConversionUIModel(IResourceUIModel OriginResource, IResourceUIModel ConvertedResource)
{
    public IResourceUIModel ConvertedStartingValue => new BasicResourceUIModel(ConvertedResource.Resource, 0);
}

/// What the player is short of. The format has one place, for the amounts.
public record MissingResourcesPopupUIModel(IReadOnlyList<IResourceUIModel> MissingResources, string KeyFormatLocalization);
