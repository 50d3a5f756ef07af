using Gorvash.Client;

namespace Gorvash.Menus;

/// The balances that screens show: the player's, or a sample's.
public interface IWallet
{
    int GetAmount(eResource resource);
}

sealed class WalletService(PlayerResourcesService resources) : IWallet
{
    /// Counters ask in every picture.
    static readonly string[] Ids = [.. Enum.GetValues<eResource>().Select(resource => resource.ToStaticId())];

    public int GetAmount(eResource resource) => resources.GetAmount(Ids[(int)resource]);
}
