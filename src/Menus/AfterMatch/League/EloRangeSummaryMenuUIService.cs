using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>`NewElo` includes the underdog's bonus. `EloRangePlateUIModel` returns the league for a number of trophies.</summary>
sealed record EloRangeSummaryMenuUIModel(
    string HeroSkinID, int PreviousElo, int NewElo, Func<int, HeroProgressUIModel> EloRangePlateUIModel)
{
    public int UnderdogEloObtained { get; init; }

    public bool HasPlayedWithParty { get; init; }

    public bool IsUnderdog => UnderdogEloObtained > 0;

    public int EloBeforeBonus => NewElo - UnderdogEloObtained;
}

sealed class EloRangeSummaryMenuUIService(
    CharacterSelectedService selection,
    MultiplayerCachedInfoService lastMatch,
    RemoteMatchService remote,
    MultiplayerMachine solo,
    PartyMultiplayerMachine party,
    HeroProgressUIService progress)
{
    public bool AreMatchResultsReady => (lastMatch.HasPlayedWithParty ? party : (MatchMachine)solo).IsLastMatchResultReceivedActive;

    public EloRangeSummaryMenuUIModel GetEloRangeSummaryMenuUIModel()
    {
        var hero = selection.GetCharacterSelected();
        var eloBefore = lastMatch.LastLocalPlayerElo;
        return new(hero.Model.SelectedSkin, eloBefore, hero.Model.Elo, elo => progress.GetModel(hero.Id, hero.Level, elo))
        {
            UnderdogEloObtained = remote.LastMatchResult?.underdogBonus ?? 0,
            HasPlayedWithParty = lastMatch.HasPlayedWithParty,
        };
    }
}
