namespace Gorvash.Server;

sealed partial class PlayerData(Database database, string playerId)
{
    const string PrivatePrefix = "server:";

    readonly Dictionary<string, (object Value, string? Stored)> _tables = [];

    /// <summary>The tables that the player has and may see.</summary>
    public IEnumerable<string> Names =>
        database.Query(row => row.GetString(0), $"SELECT name FROM player_tables WHERE player = {playerId}")
            .Union(_tables.Keys)
            .Where(IsPublic);

    /// <summary>What the server notes about the player for itself. It is stored like a table, and never sent.</summary>
    public T Private<T>(string name) where T : class, new() => Table<T>(PrivatePrefix + name);

    /// <summary>Returns the JSON of a table as it was last saved, or "{}" if it has never been saved.</summary>
    public string TextOf(string name) => (_tables.TryGetValue(name, out var table) ? table.Stored : Read(name)) ?? "{}";

    /// <summary>Returns those of the changed tables that the player may see.</summary>
    public List<string> Save()
    {
        List<string> changed = [];
        foreach (var (name, (value, stored)) in _tables.ToList())
        {
            var text = Json.Write(value);
            if (text == stored) continue;

            database.Execute($"REPLACE INTO player_tables VALUES ({playerId}, {name}, {text})");
            _tables[name] = (value, text);
            if (IsPublic(name)) changed.Add(name);
        }

        return changed;
    }

    public Dictionary<string, T> Records<T>(string name) => Table<Dictionary<string, T>>(name);

    static bool IsPublic(string name) => !name.StartsWith(PrivatePrefix, StringComparison.Ordinal);

    T Table<T>(string name) where T : notnull, new()
    {
        if (_tables.TryGetValue(name, out var table)) return (T)table.Value;

        var stored = Read(name);
        var value = stored is null ? new T() : Json.Read<T>(stored);
        _tables[name] = (value, stored);
        return value;
    }

    void Replace(string name, object value) => _tables[name] = (value, _tables.TryGetValue(name, out var old) ? old.Stored : Read(name));

    string? Read(string name) => database.Text($"SELECT data FROM player_tables WHERE player = {playerId} AND name = {name}");
}
