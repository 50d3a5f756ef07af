using Gorvash.Client.Kernel;
using Gorvash.Economy;
using R3;

namespace Gorvash.Client;

/// <summary>Reads, watches and changes the balances of the player's account.</summary>
public sealed class UserController(
    UserModel user,
    IGameDynamicModel dynamicModel,
    CallFactory callFactory,
    Lazy<IPremiumPrices> prices,
    IMessageBusGlobalSubscriber bus)
{
    readonly List<IDisposable> _localSubscriptions = [];

    public string GetIdUser() => user.Id;

    public string GetNick() => user.Nick.Value;

    public int GetElo() => user.Elo.Value;

    public string GetShieldUntil() => user.ShieldUntil;

    public string GetLastAttackRecieved() => user.LastAttackRecieved;

    public IReadOnlyDictionary<string, SocialNetworkData> GetSocialNetworkData() => user.SocialNetworkData;

    public SocialNetworkData? GetSocialNetworkDataByName(string platform) => user.SocialNetworkData.GetValueOrDefault(platform);

    /// <summary>Returns the level of the player's main character, or -1 if there is none.</summary>
    public int GetUserCurrentLevel() =>
        dynamicModel.Characters.Values.FirstOrDefault(character => character.Id == $"{GameDynamicModel.MainPlayer}-{user.Id}")?.Level ?? -1;

    public int GetResourceAmount(string resource) => Amount(resource)?.Value ?? 0;

    /// <summary>Returns the new amount. If the account doesn't have the resource, does nothing and returns 0.</summary>
    public int AddResourceAmount(string resource, int amount) => Amount(resource) is { } held ? held.Value += amount : 0;

    /// <summary>Returns the new amount. Doesn't check the balance, so the amount can become negative.</summary>
    public int SpendResource(string resource, int amount) => AddResourceAmount(resource, -amount);

    /// <summary>
    /// Buys an amount of a resource with a premium currency. Changes both balances at once, without waiting for the server's reply.
    /// Returns false if the player can't afford it, or the account lacks one of the resources.
    /// </summary>
    public bool ConvertResourcesFromPremium(string premiumResource, string resource, int amount)
    {
        if (amount < 0 || Amount(premiumResource) is not { } premium || Amount(resource) is not { } bought) return false;

        var cost = prices.Value.GetPremiumForResource(resource, amount);
        if (premium.Value < cost) return false;

        var call = callFactory.Create<CallUserConvertResource>();
        call.Amount = amount;
        call.Resource = resource;
        call.Call(actionOnFail: _ => bus.Notify(new SyncErrorEvent(0)));

        premium.Value -= cost;
        bought.Value += amount;
        return true;
    }

    /// <summary>Calls the handler with the player's trophies, at once and after every change.</summary>
    public IDisposable SubscribeElo(Action<int> handler) => Keep(user.Elo.Subscribe(handler));

    /// <summary>Calls the handler with a resource's amount, at once and after every change. Returns null if the account lacks it.</summary>
    public IDisposable? SubscribeLocal(string resource, Action<int> handler) =>
        Amount(resource) is { } held ? Keep(held.Subscribe(handler)) : null;

    public void UnSubscribeLocal(IDisposable subscription)
    {
        _localSubscriptions.Remove(subscription);
        subscription.Dispose();
    }

    public void UnSubscribeLocalAll()
    {
        foreach (var subscription in _localSubscriptions) subscription.Dispose();
        _localSubscriptions.Clear();
    }

    ReactiveProperty<int>? Amount(string resource) => user.Resources.GetValueOrDefault(resource);

    IDisposable Keep(IDisposable subscription)
    {
        _localSubscriptions.Add(subscription);
        return subscription;
    }
}
