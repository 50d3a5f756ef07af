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

    /// <summary>-1 without a main character.</summary>
    public int GetUserCurrentLevel() =>
        dynamicModel.Characters.Values.FirstOrDefault(character => character.Id == $"{GameDynamicModel.MainPlayer}-{user.Id}")?.Level ?? -1;

    public int GetResourceAmount(string resource) => Amount(resource)?.Value ?? 0;

    /// <summary>The new amount. A resource that the account does not hold stays away, and gives 0.</summary>
    public int AddResourceAmount(string resource, int amount) => Amount(resource) is { } held ? held.Value += amount : 0;

    /// <summary>Checks nothing: the amount can fall below zero.</summary>
    public int SpendResource(string resource, int amount) => AddResourceAmount(resource, -amount);

    /// <summary>Changes both amounts at once and tells the server afterwards.</summary>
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

    /// <summary>The handler hears the current value at once, and then every change.</summary>
    public IDisposable SubscribeElo(Action<int> handler) => Keep(user.Elo.Subscribe(handler));

    /// <summary>The same for an amount; none for a resource that the account does not hold.</summary>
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
