using Gorvash.Client;
using Gorvash.Economy;
using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.Menus;

sealed record UserStatUIModel(string Icon, string NameKey, long Value);

sealed record UserInfoCharacterUIModel(
    string Name, string? SkinId, bool IsUnlocked, int PlaysAmount, HeroProgressUIModel CharacterProgressModel);

sealed record UserInfoUIModel(
    string UserName, LeagueBadgeUIModel League, IReadOnlyList<UserStatUIModel> StatsSubmenuModel,
    IReadOnlyList<UserInfoCharacterUIModel> CharactersSubmenuModel)
{
    /// <summary>The hero with the most matches, or the first of several with equally many. Null for a player without heroes.</summary>
    public UserInfoCharacterUIModel? MostPlayedHeroModel => CharactersSubmenuModel.MaxBy(hero => hero.PlaysAmount);

    public static UserStatUIModel[] GetUsersStatModel(long played, long won, long bestScore, long defeated) =>
    [
        new("icon_sword", "UI_GAMES_PLAYED", played),
        new("icon_crown", "UI_WINNED_MATCHES", won),
        new("icon_star", "UI_MAX_SCORE", bestScore),
        new("icon_brawler", "UI_ENEMY_DEFEATED", defeated),
    ];
}

/// <summary>Builds the models of profile screens, for the player and for others.</summary>
sealed class UserStatsMenuUIService(
    UserModel user,
    GorvashGameDynamicModel records,
    GorvashGameStaticModel game,
    CharactersUIService characters,
    HeroProgressUIService progress,
    LeaguesUIService leagues)
{
    public UserInfoUIModel GetUserStats() => GetProfileUIModel(new UserInspectDynamicData
    {
        Statistics = new(records.Statistics),
        GorvashCharacters = new(records.GorvashCharacters),
        UserModel = new() { Nick = user.Nick.Value, Elo = user.Elo.Value },
    });

    public UserInfoUIModel GetProfileUIModel(UserInspectDynamicData player)
    {
        int Count(string id) => player.Statistics.GetValueOrDefault(id)?.IntValue ?? 0;
        long CountAllHeroes(string name) => player.GorvashCharacters.Keys.Sum(hero => (long)Count($"{name}_{hero}"));

        // Records can hold heroes that were removed from the game data. These have neither a name nor a toy, and are left out.
        var heroes =
            from hero in player.GorvashCharacters.Values
            where game.gorvashCharacters.ContainsKey(hero.Id)
            select new UserInfoCharacterUIModel(
                characters.GetName(hero.Id),
                hero.SelectedSkinId ?? hero.Id,
                hero.Unlocked,
                Count($"{PLAY_PREFIX}_{hero.Id}"),
                progress.GetModel(hero.Id, level: 0, hero.Elo));

        var stats = UserInfoUIModel.GetUsersStatModel(
            played: CountAllHeroes(PLAY_PREFIX),
            won: CountAllHeroes(WIN_PREFIX),
            bestScore: Count(MAX_SCORE + ANY_SUFFIX),
            defeated: Count(DEFEAT_ENEMIES_PREFIX + ANY_SUFFIX));
        return new(UserNameUtils.GetName(player.UserModel.Nick), leagues.GetLeagueName(player.UserModel.Elo), stats, [.. heroes]);
    }
}
