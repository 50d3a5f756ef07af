using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>`phase` counts from 0; `isReadyToFinish` says that the player has voted to leave.</summary>
public sealed record GameplayShopUIModel(
    int phase, bool isRefreshAllowed, int refreshCost, bool isReadyToFinish,
    IReadOnlyList<RelicCardUIModel> relicCards, IReadOnlyList<CharacterReadyUIModel> characters)
{
    public static readonly GameplayShopUIModel Empty = new(0, false, 0, false, [], []);
}

/// <summary>One relic on offer, in the place `shopIndex` of the offer. The hero has it at `level`, which is 0 for a new one.</summary>
public sealed record RelicCardUIModel(
    int shopIndex, string id, string name, string desc, string icon, eRelicRarity rarity,
    int level, int maxLevel, int costAmount, bool isAffordable);

public sealed record CharacterReadyUIModel(string name, string characterId, eCustomerState state, bool hasSeasonPass, bool isLocal)
{
    public bool IsReady => state == eCustomerState.READY;
}

public enum eCustomerState
{
    CHOOSING,
    READY,

    /// <summary>The player's connection is silent, but may come back.</summary>
    SILENT,

    /// <summary>The player has left the match.</summary>
    GONE,
}

/// <summary>Reads the player's offer out of the match.</summary>
sealed class GameplayShopUIModelRepository(
    SimulationRunner runner, GameplayMatchCachedStateService standings, RelicLocalizationService relicTexts, IMatchLines? lines = null)
{
    /// <summary>Returns the content of the shop in the verified frame, since a predicted offer could still change.</summary>
    public GameplayShopUIModel GetShopModel(int phase)
    {
        var frame = runner.CurrentVerifiedFrame;
        var hero = runner.GetOwnCharacterEntityRef();
        if (!frame.TryGetSingleton<Shop>(out var shop) || !shop.Value.TryGetStoreRelics(frame, hero, out var offer))
            return GameplayShopUIModel.Empty;

        var cards = new List<RelicCardUIModel>();
        for (var place = 0; place < ShopRelics.Count; place++)
            if (frame.TryFindDynamic<RelicData>(offer.Relics[place], out var relic)) cards.Add(Card(frame, hero, relic, place));

        var refreshCost = shop.Value.GetRefreshCost(frame, hero, phase);

        // Defeated players have nothing to buy. Players who have left are still shown, so that the others know about it.
        var players = standings.InfoState.CharactersState.Values
            .Where(player => !player.IsDead || player.HasLeft)
            .Select(Customer)
            .ToList();
        return new(
            phase,
            isRefreshAllowed: cards.Count > 0 && runner.HasOwnerEnoughCurrency(frame, eGameplayCurrencyType.SOULS, refreshCost),
            refreshCost,
            isReadyToFinish: runner.IsOwnPlayerReadyToFinishShop(),
            cards,
            players);
    }

    /// <summary>Returns a number that changes whenever a player gets ready, leaves, or loses or regains the connection.</summary>
    public int GetAttendance()
    {
        var states = 0;
        foreach (var player in standings.InfoState.CharactersState.Values) states = states << 2 | (int)StateOf(player);
        return states;
    }

    /// <summary>Returns null once the shop is closed, since that sets its clock to zero, however much time was left.</summary>
    public TimerBarUIModel? GetTimerModel() => Shop.TryGetOpen(runner.CurrentPredictedFrame, out var shop)
        ? new(shop.Value.Timer.TimeLeft.ToFloat(), shop.Value.Timer.Interval.ToFloat())
        : null;

    RelicCardUIModel Card(Frame frame, EntityRef hero, RelicData relic, int place)
    {
        var inventory = frame.Get<Inventory>(hero);
        var level = inventory.TryGetRelic(frame, relic.id, out var owned) ? owned.Value.Level : 0;
        var cost = relic.CostAt(level);
        return new(
            place, relic.id, relicTexts.GetRelicName(relic.id), relicTexts.GetRelicDescription(relic.id, level),
            RelicStaticModel.IconOf(relic.id), relic.rarity, level, relic.costByLevel.Length, cost,
            isAffordable: runner.HasOwnerEnoughCurrency(frame, eGameplayCurrencyType.SOULS, cost));
    }

    CharacterReadyUIModel Customer(CharacterMatchInfoState player) =>
        new(player.Nick, player.SkinId, StateOf(player), player.HasSeasonPass, player.IsPlayerLocal);

    eCustomerState StateOf(CharacterMatchInfoState player)
    {
        if (player.HasLeft) return eCustomerState.GONE;
        if (!player.IsPlayerLocal && lines?.LineOf(player.Player) == PlayerLine.Silent) return eCustomerState.SILENT;

        return runner.IsPlayerReadyToFinishShop(player.Player) ? eCustomerState.READY : eCustomerState.CHOOSING;
    }
}
