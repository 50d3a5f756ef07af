/*
 * Keeps a controller for each token entity of the game data and sends the level-up requests.
 * Lookups find nothing before `Initialize` and after `Dispose`. The controllers read level and
 * tokens from the player's records, so nothing here changes a number. After an accepted `LevelUp`,
 * an event goes out, from which `GorvashCharactersEventsEmitter` makes the hero's own message and
 * the analytics.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The server has raised the entity's level, and the player's records show it.</summary>
sealed record TokenEntityLevelUpEvent(TokenEntityController Entity) : IMessageBusEvent;

/// <summary>Everything that is levelled up with tokens. Levels change only with a server reply. Callbacks get the entity's id.</summary>
public sealed class TokenEntitySystem(GorvashGameStaticModel game, GorvashGameDynamicModel records, CallFactory calls, IMessageBus bus)
    : IGameService
{
    OrderedDictionary<string, TokenEntityController> _entities = [];

    public GameFeature Feature => GameFeature.TokenEntities;

    public void Initialize()
    {
        // A repeated start needs an empty dictionary, since `Add` throws on an id that is already
        // there.
        _entities = [];
        foreach (var record in game.tokenEntities.Values) _entities.Add(record.id, new TokenEntityController(record, records));
    }

    public TokenEntityController? Get(string? id) => id is null ? null : _entities.GetValueOrDefault(id);

    /// <summary>
    /// Returns a new list in the game data's order, which the caller may change; without a query it
    /// holds all entities.
    /// </summary>
    public List<TokenEntityController> Find(Func<TokenEntityController, bool>? query = null) =>
        [.. _entities.Values.Where(query ?? (_ => true))];

    public void LevelUp(string id, Action<string>? onSuccess = null, Action<string>? onError = null)
    {
        // An unknown id, the highest level or too few tokens fail here without a request. At level
        // 2, if `levelUpTokens[2]` is 30, 29 tokens fail and 30 pass. Currencies are checked in
        // `CharacterUseCases.IsUpgradeable` instead.
        if (Get(id) is not { CanLevelUp: true } entity)
        {
            onError?.Invoke(id);
            return;
        }

        calls.Send<CallLevelUpTokenEntity>(call => call.StaticId = id, Succeeded, _ => onError?.Invoke(id));

        void Succeeded(CallBase call)
        {
            // The records already show the new level here. The emitter relies on that: for a hero
            // now at level 3, it reports the price of leaving level 2.
            bus.Notify(new TokenEntityLevelUpEvent(entity));
            onSuccess?.Invoke(id);
        }
    }

    /// <summary>Levels up, with gems for the missing tokens. No `TokenEntityLevelUpEvent` is sent.</summary>
    public void PremiumLevelUp(string id, Action<string>? onSuccess = null, Action<string>? onError = null)
    {
        // `CanLevelUp` isn't asked for, because it is false when tokens are missing, which is the
        // case this method serves.
        if (Get(id) is null) onError?.Invoke(id);
        else calls.Send<CallBuyLevelUpTokenEntity>(call => call.StaticId = id, _ => onSuccess?.Invoke(id), _ => onError?.Invoke(id));
    }

    public void Dispose() => _entities.Clear();
}

sealed class CallLevelUpTokenEntity(CallContext context) : CallSessionBinded(context, Wire.LevelUp.Path)
{
    public string StaticId { set => AddParameter(Wire.LevelUp.Entity, value); }
}

sealed class CallBuyLevelUpTokenEntity(CallContext context) : CallSessionBinded(context, Wire.LevelUp.BuyPath)
{
    public string StaticId { set => AddParameter(Wire.LevelUp.Entity, value); }
}
