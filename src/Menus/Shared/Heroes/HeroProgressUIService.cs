/*
 * Turns a hero's level and trophies into the model that HeroProgressWidget shows, looking up the
 * league by trophies.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroProgressUIService(GorvashGameStaticModel gameData, Texts texts)
{
    readonly EloRangesService _leagues = new(gameData);

    public HeroProgressUIModel GetModel(GorvashCharacterController hero) => GetModel(hero.Id, hero.Level, hero.Model.Elo);

    /// <summary>Returns the progress of any player's hero.</summary>
    public HeroProgressUIModel GetModel(string heroId, int level, int trophies)
    {
        // The index counts from 0 and RankLevel from 1. The last index marks the highest league.
        var index = _leagues.GetEloRangeIndex(trophies);
        var league = _leagues.GetEloRangeStaticModel(trophies);
        // Without a league, the names are empty and the progress is 0. In a league from 400 to
        // 600, 512 trophies pass 112 and 200 to Share.
        return new HeroProgressUIModel(
            heroId,
            RankLevel: index + 1,
            GorvashLeaguesUISettings.GetLeagueVisualSettings(league?.VisualId),
            league is null ? "" : texts.Get(league.LocalizationKeyName),
            level,
            trophies,
            league is null ? 0 : BarFilling.Share(trophies - league.MinElo, league.MaxElo - league.MinElo),
            IsMaxRank: index == gameData.eloRanges.Count - 1)
        {
            RankShortName = league is null ? "" : texts.Get(league.LocalizationKeyShortName),
        };
    }
}
