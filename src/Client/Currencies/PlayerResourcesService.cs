using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using R3;

namespace Gorvash.Client;

/// <summary>The current balance of a currency. Sent for each currency when the game starts, and then at every change.</summary>
public readonly record struct OnPlayerResourceValueChanged(string ResourceId, int Value) : IMessageBusEvent;

/// <summary>The player's currencies, by their ids in the game data. The balances are stored in `UserModel`.</summary>
public sealed class PlayerResourcesService(
    UserModel user,
    UserController userController,
    IPremiumPrices prices,
    GorvashGameStaticModel game,
    IMessageBus bus) : IGameService
{
    public GameFeature Feature => GameFeature.PlayerResources;

    public void Initialize()
    {
        foreach (var (id, balance) in user.Resources)
            balance.Subscribe(value => bus.Notify(new OnPlayerResourceValueChanged(id, value)));
    }

    /// <summary>-1 for a currency that the account does not hold.</summary>
    public int GetAmount(string id)
    {
        if (user.Resources.TryGetValue(id, out var balance)) return balance.Value;

        Log.Error("Trying to retrieve a resource not valid: " + id);
        return -1;
    }

    public bool CanAfford(string id, int price) => GetAmount(id) >= price;

    /// <summary>Adds to the balance on this client only, without telling the server. The result never falls below zero.</summary>
    public void AddAmount(string id, int amount) => Shift(id, amount);

    public void SpentAmount(string id, int amount) => Shift(id, -(long)amount);

    public double GetMaxCapacity(string id)
    {
        if (game.GetResource(id) is { } resource) return resource.MinWarehouseCapacity;

        Log.Error("Trying to get capacity from a non existant resource. Id = " + id);
        return 0;
    }

    /// <summary>Returns how much more of the currency the player can hold.</summary>
    public double GetCurrentCapacity(string id) => GetMaxCapacity(id) - GetAmount(id);

    public bool IsFull(string id) => GetMaxCapacity(id) <= GetAmount(id);

    /// <summary>Returns the price of an amount in gems.</summary>
    public int ConvertToPremiumResource(string id, int amount)
    {
        if (game.GetResource(id) is not null) return prices.GetPremiumForResource(id, amount);

        Log.Error("Trying to convert from a non existant resource. Id = " + id);
        return 0;
    }

    /// <summary>What an amount is worth in another currency; where the game data has no rate for the two, its price in gems.</summary>
    public int ConvertToResource(string sourceId, string targetId, int amount) =>
        Rate(sourceId, targetId) is { } rate ? amount * rate : ConvertToPremiumResource(sourceId, amount);

    /// <summary>Buys an amount with the premium currency: here at once, and then on the server. False when nothing was bought.</summary>
    public bool ConvertPlayerResource(string premiumId, string targetId, int amount) =>
        Balance(premiumId) is not null && userController.ConvertResourcesFromPremium(premiumId, targetId, amount);

    /// <summary>Ends all subscriptions to the balances, and removes the balances. The next sign-in brings them back.</summary>
    public void Dispose()
    {
        foreach (var balance in user.Resources.Values) balance.Dispose();
        user.Resources.Clear();
    }

    void Shift(string id, long amount)
    {
        if (Balance(id) is { } balance) balance.Value = (int)Math.Clamp(balance.Value + amount, 0, int.MaxValue);
    }

    ReactiveProperty<int>? Balance(string id)
    {
        if (!user.Resources.TryGetValue(id, out var balance)) Log.Error($"The 'from resource':{id} do not exist in the UserModel");
        return balance;
    }

    int? Rate(string sourceId, string targetId)
    {
        try
        {
            return game.resources.Find(sourceId)?.ConversionTo(targetId);
        }
        catch (JsonException error)
        {
            Log.Error($"#Resources# The conversions of {sourceId} can't be read, so its price in gems stands in. {error.Message}");
            return null;
        }
    }
}

sealed class PremiumPrices(GorvashGameStaticModel game) : IPremiumPrices
{
    public int GetPremiumForResource(string resource, int amount) => ResourcesWarehouse.PriceOf(game.resources.Find(resource), amount);
}

sealed class PlayerResourcesInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PlayerResourcesService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<PremiumPrices>().As<IPremiumPrices>().SingleInstance();
        builder.RegisterType<MissingResourcesExchangeAnalyticsService>().SingleInstance();
    }
}
