using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>`Cups` are the trophies won, or lost. The rewards are season points; those of the quests stand with each.</summary>
sealed record GameSummaryUIModel(string HeroSkinId, int Position, int Cups, HeroProgressUIModel Progress, RelicsUIModel? RelicsModel)
{
    public bool IsUnderdog { get; init; }

    /// <summary>A party's match is played for no trophies.</summary>
    public bool IsFriendly { get; init; }

    public int RewardSlotPosition { get; init; }

    /// <summary>Why the place has earned no points.</summary>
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
    /// <summary>A match that was not reported, or not answered, has earned nothing.</summary>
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
        var limit = game.matchConfig.Find("default")?.gorvashPointsDailyLimit ?? 0;
        if (result is null || user.EndMatchGorvashPoints < limit) return texts.Get("UI_SUMMARY_NO_POINTS");

        var refill = user.GetNextEndMatchGorvashPointsReset() - clock.Time;
        return texts.Get("UI_SUMMARY_POINTS_LIMIT", limit.ToDotSeparated(), refill.ToShortReadableTime(texts, maxTimeUnits: 2));
    }
}
