namespace Gorvash.Server;

/// Reads the players that one command touches, each once, and writes back what it changed.
sealed class PlayerStore(Database database, int now)
{
    readonly Dictionary<string, Player> _players = [];
    readonly List<(Account Account, string Stored)> _accounts = [];
    readonly List<(string Id, PlayerData Data, string? Stored)> _data = [];

    public Player Get(string id) => _players.TryGetValue(id, out var player) ? player : _players[id] = Load(id);

    public Player? FindByInstallation(string installation) =>
        Find(database.Text($"SELECT id FROM players WHERE installation = {Secrets.Digest(installation)}"));

    /// Upper and lower case are the same, since friends type it by hand.
    public Player? FindByNick(string nick) => Find(database.Text($"SELECT id FROM players WHERE nick_key = {NickKey(nick)}"));

    public bool IsNickTaken(string nick) => database.Number($"SELECT count(*) FROM players WHERE nick_key = {NickKey(nick)}") > 0;

    /// As last saved. A list of fifty friends should not read fifty players whole.
    public bool HasPremiumPass(string id) =>
        database.Number($"SELECT count(*) FROM player_data WHERE player = {id} AND data ->> '$.seasonPass.is_premium'") > 0;

    public Player Create(string installation, string nick)
    {
        var account = new Account { Id = Secrets.NewId(), Nick = nick, FirstSession = now };
        database.Execute(
            $"INSERT INTO players VALUES ({account.Id}, {Secrets.Digest(installation)}, {NickKey(nick)}, {Json.Write(account)})");
        return Get(account.Id);
    }

    public void SaveChanges()
    {
        foreach (var (id, current, stored) in _data)
            if (Json.Write(current) is var text && text != stored) database.Execute($"REPLACE INTO player_data VALUES ({id}, {text})");

        foreach (var (account, _) in _accounts.Where(loaded => Json.Write(loaded.Account) != loaded.Stored))
        {
            account.SavedAt = now;
            database.Execute(
                $"UPDATE players SET nick_key = {NickKey(account.Nick)}, account = {Json.Write(account)} WHERE id = {account.Id}");
        }
    }

    static string NickKey(string nick) => nick.ToUpperInvariant();

    Player? Find(string? id) => id is null ? null : Get(id);

    Player Load(string id)
    {
        var stored = database.Text($"SELECT account FROM players WHERE id = {id}")
            ?? throw new KeyNotFoundException($"No player has id {id}.");
        var account = Json.Read<Account>(stored);
        _accounts.Add((account, stored));
        return new Player(account, new Lazy<PlayerData>(() => LoadData(id)));
    }

    PlayerData LoadData(string id)
    {
        var stored = database.Text($"SELECT data FROM player_data WHERE player = {id}");
        var loaded = stored is null ? new PlayerData() : Json.Read<PlayerData>(stored);
        _data.Add((id, loaded, stored));
        return loaded;
    }
}
