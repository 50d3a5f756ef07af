using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// `Cups` are the trophies won, or lost. The rewards are season points.
sealed record GameSummaryUIModel(string HeroSkinId, int Position, int Cups, HeroProgressUIModel Progress, RelicsUIModel? Relics)
{
    public bool IsUnderdog { get; init; }

    public int Coins { get; init; }

    public int RewardForPosition { get; init; }

    public int RewardForRank { get; init; }

    public int RewardForQuests { get; init; }
    public IReadOnlyList<SummaryQuestUIModel> Quests { get; init; } = [];
    public bool ShouldReplayBeAvailable { get; init; } = true;

    public bool IsExpectedInLobby { get; init; }
}

sealed class GameSummaryMenuUIService(
    CharacterSelectedService selection,
    MultiplayerCachedInfoService lastMatch,
    MatchResultCacheService results,
    RemoteMatchService remote,
    SummaryQuestsUIService quests,
    HeroProgressUIService progress,
    ILobbyProgress tutorials)
{
    /// A match that was not reported, or not answered, has earned nothing.
    public GameSummaryUIModel GetGameSummaryMenuModel()
    {
        var hero = selection.GetCharacterSelected();
        var cups = hero.Model.Elo - lastMatch.LastLocalPlayerElo;
        var relics = results.Last?.Standings.GetLocalPlayerState()?.Relics;
        var result = remote.LastMatchResult;
        return new(hero.Model.SelectedSkin, lastMatch.LocalPlayerPosition, cups, progress.GetModel(hero), relics)
        {
            IsUnderdog = result is { IsUnderdog: true },
            Coins = result?.coinsReward ?? 0,
            RewardForPosition = result?.gorvashPointsReward ?? 0,
            RewardForRank = result?.eloRankUpPrizes.Sum(prize => prize.Value) ?? 0,
            RewardForQuests = result?.tasksPrizes.Where(IsSeasonPoints).Sum(prize => prize.Value) ?? 0,
            Quests = quests.GetModels(),
            ShouldReplayBeAvailable = !lastMatch.HasPlayedWithParty,
            IsExpectedInLobby = tutorials.IsAnyWaitingInLobby,
        };
    }

    static bool IsSeasonPoints(GachaPrizesModel prize) => prize.Json == eResource.GORVASH_POINTS.ToStaticId();
}
