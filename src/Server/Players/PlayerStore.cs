/*
 * Finds or creates players and tracks the loaded ones until SaveChanges. The finders by
 * installation and nick only look up an id, and Get then returns one shared Player object per id.
 * Load keeps the account's JSON beside it, so callers change the objects freely and saving finds
 * the differences.
 */
namespace Gorvash.Server;

/// <summary>One player for the length of one command.</summary>
sealed class Player(Account account, PlayerData data)
{
    public string Id => account.Id;

    public Account Account => account;

    public PlayerData Data => data;
}

/// <summary>Reads the players that one command touches, each once, and writes back what it changed.</summary>
sealed class PlayerStore(Database database, int now, Random chance)
{
    /// <summary>
    /// Tables names only the public tables that were written; private ones are stored without being
    /// listed.
    /// </summary>
    public readonly record struct Changes(bool Account, List<string> Tables);

    readonly Dictionary<string, Player> _players = [];
    readonly Dictionary<Player, string> _storedAccounts = [];

    /// <summary>
    /// Throws for an unknown id, whereas the Find methods return null.
    /// </summary>
    public Player Get(string id) => _players.TryGetValue(id, out var player) ? player : _players[id] = Load(id);

    public Player? FindById(string id) => Find(database.Text($"SELECT id FROM players WHERE id = {id}"));

    public Player? FindByInstallation(string installation) =>
        Find(database.Text($"SELECT id FROM players WHERE installation = {Secrets.Digest(installation)}"));

    /// <summary>Upper and lower case are the same, since friends type it by hand.</summary>
    public Player? FindByNick(string nick) => Find(database.Text($"SELECT id FROM players WHERE nick_key = {NickKey(nick)}"));

    public bool IsNickTaken(string nick) => database.Number($"SELECT count(*) FROM players WHERE nick_key = {NickKey(nick)}") > 0;

    public Player Create(string installation, string nick)
    {
        var account = new Account { Id = chance.NextHex(32), Nick = nick, FirstSession = now };
        database.Execute(
            $"INSERT INTO players VALUES ({account.Id}, {Secrets.Digest(installation)}, {NickKey(nick)}, {Json.Write(account)})");
        // Reading the new row back makes Load track the player, with a stored text for SaveAccount
        // to compare.
        return Get(account.Id);
    }

    /// <summary>
    /// Every loaded player gets an entry, even when nothing changed.
    /// </summary>
    public Dictionary<Player, Changes> SaveChanges() => _players.Values.ToDictionary(player => player, Save);

    static string NickKey(string nick) => UserNameUtils.KeyOf(nick);

    Player? Find(string? id) => id is null ? null : Get(id);

    Player Load(string id)
    {
        var stored = database.Text($"SELECT account FROM players WHERE id = {id}")
            ?? throw new KeyNotFoundException($"No player has id {id}.");
        var player = new Player(Json.Read<Account>(stored), new PlayerData(database, id));
        _storedAccounts[player] = stored;
        return player;
    }

    Changes Save(Player player)
    {
        var changes = new Changes(SaveAccount(player), player.Data.Save());
        var standings = new Standings(database);
        // Runs even if only the nick changed; an equal score keeps its old time in the rankings.
        if (changes.Account) standings.RecordAccount(player, now);
        if (changes.Tables.Contains(Wire.Tables.Heroes)) standings.RecordHeroes(player, now);
        return changes;
    }

    bool SaveAccount(Player player)
    {
        var account = player.Account;
        if (Json.Write(account) == _storedAccounts[player]) return false;

        // Set after the comparison, or the new time alone would count as a change.
        account.SavedAt = now;
        database.Execute($"UPDATE players SET nick_key = {NickKey(account.Nick)}, account = {Json.Write(account)} WHERE id = {account.Id}");
        return true;
    }
}
