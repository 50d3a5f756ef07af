using Gorvash.Sim;

namespace Gorvash.MatchView;

/// `phase` counts from 0; `isReadyToFinish` says that the player has voted to leave.
public sealed record GameplayShopUIModel(
    int phase, bool isRefreshAllowed, int refreshCost, bool isReadyToFinish,
    IReadOnlyList<RelicCardUIModel> relicCards, IReadOnlyList<CharacterReadyUIModel> characters)
{
    public static readonly GameplayShopUIModel Empty = new(0, false, 0, false, [], []);
}

/// One relic on offer, in the place `shopIndex` of the offer. The hero has it at `level`, which is 0 for a new one.
public sealed record RelicCardUIModel(
    int shopIndex, string id, string name, string desc, string icon, eRelicRarity rarity,
    int level, int maxLevel, int costAmount, bool isAffordable, bool hasRoom = true)
{
    public bool CanBeBought => isAffordable && hasRoom;
}

public sealed record CharacterReadyUIModel(string name, string characterId, bool isReady, bool hasSeasonPass, bool isLocal);
