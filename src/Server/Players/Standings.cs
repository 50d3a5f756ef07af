namespace Gorvash.Server;

/// <summary>
/// The rankings: a copy of all players' trophies, in a table that is sorted by them. It is updated whenever a player is saved. If players
/// have the same number of trophies, the one who reached it first is ahead.
/// </summary>
readonly struct Standings(Database database)
{
    /// <summary>In the place of a hero's id: all of the player's trophies.</summary>
    public const string WholeAccount = "";

    public void RecordAccount(Player player, int now)
    {
        var country = player.Account.Country;
        database.Execute($"UPDATE standings SET country = {country} WHERE player = {player.Id} AND country != {country}");
        Record(player, WholeAccount, player.Account.Elo, now);
    }

    public void RecordHeroes(Player player, int now)
    {
        foreach (var (id, hero) in player.Data.Heroes) Record(player, id, hero.Elo, now);
    }

    /// <summary>
    /// Returns the players with the most trophies. If `country` is null, they come from the whole world. A player's premium pass counts
    /// only if it is for the given season, and for the same run of it.
    /// </summary>
    public List<GorvashRankingItemModel> Best(string hero, string? country, int count, SeasonPassEventDynamicModel season) =>
        database.Query(
            row => new GorvashRankingItemModel
            {
                Id = row.GetString(0),
                Nick = row.GetString(1),
                RankingScore = row.GetInt32(2),
                PremiumSeasonPass = row.GetBoolean(3),
            },
            $"""
            SELECT standings.player, account ->> 'nick', score,
                (data ->> 'is_premium' AND data ->> 'id' = {season.Id} AND data ->> 'start_date' = {season.StartDate}) IS TRUE
            FROM standings
            CROSS JOIN players ON players.id = standings.player
            LEFT JOIN player_tables ON player_tables.player = standings.player AND name = {Wire.Tables.SeasonPass}
            WHERE hero = {hero} AND ({country} IS NULL OR country = {country})
            ORDER BY score DESC, since, standings.player LIMIT {count}
            """);

    /// <summary>Returns the player's position, counted from 0, and trophies. The position is -1 for a player without trophies.</summary>
    public (int Position, int Score) Of(Player player, string hero, string? country)
    {
        var own = database.Query(
            row => (row.GetInt32(0), row.GetInt32(1)), $"SELECT score, since FROM standings WHERE player = {player.Id} AND hero = {hero}");
        if (own is not [var (score, since)]) return (-1, 0);

        var ahead = database.Number($"""
            SELECT count(*) FROM standings
            WHERE hero = {hero} AND score >= {score} AND ({country} IS NULL OR country = {country})
                AND (score > {score} OR (since, player) < ({since}, {player.Id}))
            """);
        return ((int)ahead, score);
    }

    void Record(Player player, string hero, int score, int now)
    {
        if (score <= 0)
        {
            database.Execute($"DELETE FROM standings WHERE player = {player.Id} AND hero = {hero}");
            return;
        }

        database.Execute($"""
            INSERT INTO standings VALUES ({player.Id}, {hero}, {player.Account.Country}, {score}, {now})
            ON CONFLICT DO UPDATE SET score = excluded.score, since = excluded.since WHERE score != excluded.score
            """);
    }
}
