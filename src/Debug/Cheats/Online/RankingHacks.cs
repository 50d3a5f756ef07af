using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class RankingHacks(RankingsSystem rankings, GorvashGameStaticModel game, IJsonSystem json, DebugOutput output) : ICheats
{
    public string HeroId { get; set; } = "HERO_DIZ";

    public void PrintUsersGlobalRanking() => Print(new RankingBoard());

    public void PrintUsersLocalRanking() => Print(new RankingBoard(IsLocal: true));

    public void PrintHeroGlobalRanking() => Print(new RankingBoard(HeroId: HeroId));

    public void PrintHeroLocalRanking() => Print(new RankingBoard(IsLocal: true, HeroId));

    void Print(RankingBoard board)
    {
        if (board.HeroId is { } id && game.gorvashCharacters.Find(id) is null) output.Error($"#RANKINGS# There is no hero '{id}'.");
        else rankings.Retrieve(board, ranking => output.Info("#RANKINGS# " + json.SerializeObject(ranking)));
    }
}
