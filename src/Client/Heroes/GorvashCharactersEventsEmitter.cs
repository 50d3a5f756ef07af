using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Client;

public sealed record OnCharacterSelected(string HeroId) : IMessageBusEvent;

/// <summary>The server has accepted another skin for the hero.</summary>
public sealed record OnCharacterSkinSelected(string HeroId, string SkinId) : IMessageBusEvent;

public sealed record OnCharacterLevelUp(string HeroId) : IMessageBusEvent;

public sealed record OnCharacterUnlocked(string HeroId) : IMessageBusEvent;

/// <summary>Announces that a hero was levelled up or unlocked, first on the message bus and then to analytics.</summary>
public sealed class GorvashCharactersEventsEmitter(
    GorvashCharacterSystem heroes,
    MissingResourcesExchangeAnalyticsService exchanges,
    IAnalyticsProvider analytics,
    IMessageBus bus) : IGameService
{
    public GameFeature Feature => GameFeature.Heroes;

    public void Initialize()
    {
        // If the game's start fails halfway, it is repeated without a `Dispose` in between.
        Dispose();
        bus.Subscribe<TokenEntityLevelUpEvent>(OnEntityLevelUp);
    }

    /// <summary>Call it after the hero was bought.</summary>
    public void OnCharacterUnlocked(string heroId)
    {
        bus.Notify(new OnCharacterUnlocked(heroId));
        analytics.SendEvent(new DesignEvent(heroId, Categories: ["Characters", "Unlocked"]));
    }

    public void Dispose() => bus.UnSubscribe<TokenEntityLevelUpEvent>(OnEntityLevelUp);

    void OnEntityLevelUp(TokenEntityLevelUpEvent levelUp)
    {
        if (heroes.FindCharacterByTokenEntityId(levelUp.Entity.Id) is not { } hero) return;

        bus.Notify(new OnCharacterLevelUp(hero.Id));

        var levelLeft = hero.Level - 1;
        var price = hero.GetPriceForLevel(levelLeft);
        exchanges.ReportPurchase(hero.Id, AnalyticsConstants.CHARACTER_LEVEL_CONTEXT, eConversionResourceType.LEVEL_UP_CHARACTER, price);
        analytics.SendEvent(new DesignEvent(hero.Id, Categories: ["Characters", "LevelUp"], Value: levelLeft));
    }
}
