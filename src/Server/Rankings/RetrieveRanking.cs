using static Gorvash.Economy.Wire.RetrieveRanking;

namespace Gorvash.Server;

/// <summary>Returns the best players of a ranking, and the caller's position. Bots have no accounts, so they are in none.</summary>
abstract class RetrieveRanking(string path, bool isLocal, bool isOfHero) : PlayerCommand(path)
{
    const int Rows = 100;

    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        var board = new RankingBoard(isLocal, isOfHero ? call.Parameters.Text(Hero) : null);
        if (board.HeroId is { } id && !call.Content.Model.gorvashCharacters.ContainsKey(id))
            throw new Refusal(GameErrorCodes.StaticIdNotFound, "there is no such hero");

        Answer(call, player, board);
    }

    public static void Answer(Call call, Player player, params IEnumerable<RankingBoard> boards) => call.Reply[RankingData] = new
    {
        rankings = boards.ToDictionary(board => board.IdFor(player.Account.Country), board => Read(call, player, board)),
    };

    static GorvashRankingModel Read(Call call, Player player, RankingBoard board)
    {
        var standings = new Standings(call.Database);
        var hero = board.HeroId ?? Standings.WholeAccount;
        var country = board.IsLocal ? player.Account.Country : null;

        // The caller's upkeep has just run, so the caller's season is the current one.
        var ranking = new GorvashRankingModel { Ranking = standings.Best(hero, country, Rows, player.Data.SeasonPass) };
        (ranking.Position, ranking.Score) = standings.Of(player, hero, country);
        return ranking;
    }
}

/// <summary>Returns the rankings of all players, worldwide and in the caller's country. For clients that name no ranking.</summary>
sealed class RefreshRanking() : PlayerCommand(Wire.RefreshRanking.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) =>
        RetrieveRanking.Answer(call, player, new RankingBoard(), new RankingBoard(IsLocal: true));
}

sealed class RetrieveUsersGlobalRanking() : RetrieveRanking(UsersGlobalPath, isLocal: false, isOfHero: false);

sealed class RetrieveUsersLocalRanking() : RetrieveRanking(UsersLocalPath, isLocal: true, isOfHero: false);

sealed class RetrieveHeroGlobalRanking() : RetrieveRanking(HeroGlobalPath, isLocal: false, isOfHero: true);

sealed class RetrieveHeroLocalRanking() : RetrieveRanking(HeroLocalPath, isLocal: true, isOfHero: true);
