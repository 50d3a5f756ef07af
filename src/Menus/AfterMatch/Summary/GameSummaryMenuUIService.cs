using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>`Cups` are the trophies won, negative if lost. Both `RewardSlot…` values are season points, without those for quests.</summary>
sealed record GameSummaryUIModel(string HeroSkinId, int Position, int Cups, HeroProgressUIModel Progress, RelicsUIModel? RelicsModel)
{
    public bool IsUnderdog { get; init; }

    /// <summary>True after a party's match, which changes no trophies.</summary>
    public bool IsFriendly { get; init; }

    public int RewardSlotPosition { get; init; }

    /// <summary>The text that explains why the player's position earned no season points.</summary>
    public string WhyNoReward { get; init; } = "";

    public int RewardSlotRank { get; init; }

    public IReadOnlyList<GameSummaryQuestUIModel> Quests { get; init; } = [];
    public bool ShouldReplayBeAvailable => !IsFriendly;

    public bool IsExpectedInLobby { get; init; }
}

sealed class GameSummaryMenuUIService(
    CharacterSelectedService selection,
    MultiplayerCachedInfoService lastMatch,
    MatchResultCacheService results,
    RemoteMatchService remote,
    SummaryQuestsUIService quests,
    HeroProgressUIService progress,
    GorvashGameStaticModel game,
    GorvashHollowkinsUserModel user,
    ITimeProvider clock,
    Texts texts,
    ILobbyProgress tutorials)
{
    /// <summary>Returns the model for the last match. Without a result from the server, the rewards are 0.</summary>
    public GameSummaryUIModel GetGameSummaryMenuModel()
    {
        var hero = selection.GetCharacterSelected();
        var cups = hero.Model.Elo - lastMatch.LastLocalPlayerElo;
        var relics = results.Last?.Standings.GetLocalPlayerState()?.Relics;
        var result = remote.LastMatchResult;
        return new(hero.Model.SelectedSkin, lastMatch.GetLocalPlayerPosition(), cups, progress.GetModel(hero), relics)
        {
            IsUnderdog = result is { IsUnderdog: true },
            RewardSlotPosition = result?.gorvashPointsReward ?? 0,
            RewardSlotRank = result?.eloRankUpPrizes.Sum(prize => prize.Value) ?? 0,
            WhyNoReward = WhyNoReward(result),
            IsFriendly = lastMatch.HasPlayedWithParty,
            Quests = quests.GetQuestsToShow(result?.completedTasks ?? []),
            IsExpectedInLobby = tutorials.IsAnyWaitingInLobby,
        };
    }

    string WhyNoReward(MultiplayerMatchResultModel? result)
    {
        var limit = game.matchConfig.Find(GameMatchConfigStaticModel.DefaultId)?.gorvashPointsDailyLimit ?? 0;
        if (result is null || user.EndMatchGorvashPoints < limit) return texts.Get("UI_SUMMARY_NO_POINTS");

        var refill = user.GetNextEndMatchGorvashPointsReset() - clock.Time;
        return texts.Get("UI_SUMMARY_POINTS_LIMIT", limit.ToDotSeparated(), refill.ToShortReadableTime(texts, maxTimeUnits: 2));
    }
}
