using Microsoft.Data.Sqlite;

namespace Gorvash.Server;

/// <summary>The tables. A change is a new step at the end: files out there have already taken the earlier ones.</summary>
static class Schema
{
    public static readonly string[] Steps =
    [
        """
        -- "account" and "data" are JSON; "installation" and a session's "id" are digests.
        CREATE TABLE players (
            id TEXT PRIMARY KEY, installation TEXT NOT NULL UNIQUE, nick_key TEXT NOT NULL UNIQUE, account TEXT NOT NULL) STRICT;
        CREATE TABLE player_data (player TEXT PRIMARY KEY REFERENCES players, data TEXT NOT NULL) STRICT;

        CREATE TABLE sessions (
            number INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, player TEXT NOT NULL REFERENCES players, opened INTEGER NOT NULL) STRICT;
        CREATE INDEX sessions_by_player ON sessions (player, number);

        CREATE TABLE replies (
            player TEXT NOT NULL REFERENCES players, number INTEGER NOT NULL, call_id TEXT NOT NULL, command TEXT NOT NULL,
            reply TEXT NOT NULL, PRIMARY KEY (player, number), UNIQUE (player, call_id)) STRICT;

        CREATE TABLE links (
            network TEXT NOT NULL, platform_id TEXT NOT NULL, player TEXT NOT NULL REFERENCES players,
            PRIMARY KEY (platform_id, network), UNIQUE (player, network)) STRICT;
        CREATE TABLE push_tokens (
            player TEXT PRIMARY KEY REFERENCES players, platform TEXT NOT NULL, language TEXT NOT NULL, token TEXT NOT NULL) STRICT;

        -- A friendship is two rows, one from each side.
        CREATE TABLE friendships (
            player TEXT NOT NULL REFERENCES players, friend TEXT NOT NULL REFERENCES players, PRIMARY KEY (player, friend)) STRICT;
        CREATE TABLE invitations (
            id TEXT PRIMARY KEY, recipient TEXT NOT NULL REFERENCES players, sender TEXT NOT NULL REFERENCES players,
            expires INTEGER NOT NULL, UNIQUE (recipient, sender)) STRICT;
        """,
        "ALTER TABLE replies RENAME COLUMN command TO request",
        """
        -- A row for each table of a player's data, so that a command reads and writes only those that it needs.
        CREATE TABLE player_tables (
            player TEXT NOT NULL REFERENCES players, name TEXT NOT NULL, data TEXT NOT NULL, PRIMARY KEY (player, name)) STRICT;
        INSERT INTO player_tables SELECT player, key, data -> fullkey FROM player_data, json_each(data);
        DROP TABLE player_data;
        """,
        """
        -- Trophies for the rankings: a row for each hero that has some, and one with an empty hero for the whole account.
        CREATE TABLE standings (
            player TEXT NOT NULL REFERENCES players, hero TEXT NOT NULL, country TEXT NOT NULL, score INTEGER NOT NULL,
            since INTEGER NOT NULL, PRIMARY KEY (player, hero)) STRICT, WITHOUT ROWID;
        CREATE INDEX standings_by_score ON standings (hero, score DESC, since, player, country);

        INSERT INTO standings
        SELECT id, '', coalesce(account ->> 'country', ''), account ->> 'elo', 0 FROM players WHERE account ->> 'elo' > 0;
        INSERT INTO standings
        SELECT player, hero.key, coalesce(account ->> 'country', ''), hero.value ->> 'elo', 0
        FROM player_tables JOIN players ON players.id = player, json_each(data) AS hero
        WHERE name = 'gorvashCharacters' AND hero.value ->> 'elo' > 0;
        """,
        "CREATE TABLE clans (id TEXT PRIMARY KEY, name_key TEXT NOT NULL UNIQUE, data TEXT NOT NULL) STRICT",
    ];

    /// <summary>Returns the number of steps taken.</summary>
    public static int Upgrade(Database database)
    {
        var taken = (int)database.Number($"PRAGMA user_version");
        if (taken < 0 || database.Text($"PRAGMA quick_check(1)") != "ok")
            throw new SqliteException("It is damaged.", SQLitePCL.raw.SQLITE_CORRUPT);
        if (taken > Steps.Length) throw new InvalidDataException("A newer version of the game has written it. Update this one.");

        foreach (var step in Steps[taken..]) database.RunScript(step);
        if (taken < Steps.Length) database.RunScript($"PRAGMA user_version = {Steps.Length}");
        return Steps.Length - taken;
    }
}
