using Gorvash.Lockstep;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>
/// The content that is checked, and the problems that were found. It is read file by file and record by record,
/// so that one mistake does not hide the next.
/// </summary>
internal sealed class CheckedContent
{
    readonly CheckedContent? _beneath;
    readonly GameDataFolder _gameData;
    readonly Dictionary<(string Kind, string Id), string> _homes = [];
    readonly Dictionary<Asset, string> _files = [];

    /// <summary>Reads the content in a folder. If it is laid over other content, it has no assets of its own.</summary>
    public CheckedContent(string folder, CheckedContent? beneath = null)
    {
        _beneath = beneath;
        _gameData = new GameDataFolder(folder);
        var tables = _gameData.Files.SelectMany(ReadTables).ToList();
        if (Problems.Count == 0) Model.Load(Records = _gameData.Merge(tables));

        foreach (var file in beneath is null ? SimContent.Files(folder) : []) ReadAssets(folder, file);
        Assets = beneath?.Assets ?? AssetDatabase.Static(_files.Keys);
    }

    public List<DataProblem> Problems { get; } = [];

    /// <summary>The records as they are written, by kind and id.</summary>
    public JObject Records { get; } = [];

    public GorvashGameStaticModel Model { get; } = new();

    public AssetDatabase Assets { get; }

    /// <summary>Returns the ids of all records of a kind, with those of the content beneath.</summary>
    public IEnumerable<string> IdsOf(string kind) =>
        (Records[kind] as JObject ?? []).Properties().Select(record => record.Name).Union(_beneath?.IdsOf(kind) ?? []);

    public void Report(IRecordTable table, string id, string key, string message) =>
        Problems.Add(new DataProblem(HomeOf(table, id), id, key, message));

    public void Report(Asset asset, string key, string message) => Problems.Add(new DataProblem(_files[asset], asset.Path, key, message));

    /// <summary>
    /// Reports that a record has no prototype. The prototype belongs in the file under sim/ that is named like the record's own file.
    /// </summary>
    public void ReportMissingPrototype(IRecordTable table, string id, string path)
    {
        var file = HomeOf(table, id).Replace(GameDataFolder.Name, SimContent.Folder);
        var taken = ((JObject)Records[table.Kind]!).Properties().Select(record => path.Replace(id, record.Name));
        Problems.Add(new DataProblem(file, id, "", MissingPrototype(path, taken)));
    }

    /// <summary>Says that a prototype is missing, and which was probably meant. That is none of those that other records have.</summary>
    public string MissingPrototype(string path, IEnumerable<string> taken)
    {
        var free = Assets.All.OfType<EntityPrototype>().Select(prototype => prototype.Path).Except(taken);
        return $"There is no prototype \"{path}\".{Spelling.Hint(path, free)}";
    }

    public void CheckOrder()
    {
        foreach (var name in _gameData.UnknownNames(Records))
            Problems.Add(new DataProblem(GameDataFolder.OrderFile, name, "", "Nothing is called so."));
    }

    /// <summary>
    /// Returns the file of a record. If the record is missing, returns the file with the creature's other
    /// records, or else that of the kind's own table.
    /// </summary>
    string HomeOf(IRecordTable table, string id) =>
        _homes.GetValueOrDefault((table.Kind, id))
        ?? _homes.FirstOrDefault(home => home.Key.Id == id && home.Value != GameDataFolder.FileOf(home.Key.Kind)).Value
        ?? GameDataFolder.FileOf(table.Kind);

    IReadOnlyList<AuthoredTable> ReadTables(string file)
    {
        try
        {
            var tables = _gameData.Read(file);
            foreach (var table in tables) CheckRecords(table);
            return tables;
        }
        catch (GameDataException error)
        {
            Problems.Add(new DataProblem(file, "", "", (error.InnerException ?? error).Message));
            return [];
        }
    }

    void CheckRecords(AuthoredTable records)
    {
        if (Model.Tables.FirstOrDefault(table => table.Kind == records.Kind) is not { } table)
        {
            var hint = Spelling.Hint(records.Kind, Model.Tables.Select(table => table.Kind));
            Problems.Add(new DataProblem(records.File, records.Kind, "", $"The game data has no such kind.{hint}"));
            return;
        }

        foreach (var (id, record) in records.Records)
        {
            if (_homes.TryAdd((table.Kind, id), records.File)) CheckTypes(table, id, record!);
            else Problems.Add(new DataProblem(records.File, id, "", $"{_homes[(table.Kind, id)]} has this record already."));
        }
    }

    void CheckTypes(IRecordTable table, string id, JToken record)
    {
        if (record is not JObject keys)
        {
            if (table.RecordType != typeof(string)) Report(table, id, "", "A record is a set of keys in { }.");
            return;
        }

        foreach (var key in keys.Properties())
        {
            try
            {
                // The value is read from its text. That refuses a fraction in place of a whole number, which a parsed token would round.
                using var text = new JsonTextReader(new StringReader(new JObject(key).ToString()));
                GameDataJson.Serializer.Deserialize(text, table.RecordType);
            }
            catch (JsonException)
            {
                Report(table, id, key.Name, $"{key.Value.ToString(Formatting.None)} is not the kind of value that this key takes.");
            }
        }
    }

    void ReadAssets(string folder, string file)
    {
        // A text that is too long is cut as it is read, with a line in the log. Each such line becomes a problem.
        using var capture = Log.Capture((_, line) => Problems.Add(new DataProblem(file, "", "", line)));
        try
        {
            foreach (var asset in SimContent.Read(folder, file))
            {
                var twin = _files.Keys.FirstOrDefault(other => other.Path == asset.Path);
                if (string.IsNullOrEmpty(asset.Path)) Problems.Add(new DataProblem(file, asset.GetType().Name, "Path", "It is missing."));
                else if (twin is not null)
                    Problems.Add(new DataProblem(file, asset.Path, "Path", $"{_files[twin]} has this path already."));
                else _files.Add(asset, file);
            }
        }
        catch (GameDataException error)
        {
            Problems.Add(new DataProblem(file, "", "", (error.InnerException ?? error).Message));
        }
    }
}

public static class PrototypeBases
{
    /// <summary>Returns a prototype after all its bases, the most distant first.</summary>
    public static IReadOnlyList<EntityPrototype> Lineage(this EntityPrototype prototype, AssetDatabase assets)
    {
        var lineage = new List<EntityPrototype>();
        for (var next = prototype; next is not null && !lineage.Contains(next); next = assets.Find(next.Base.Id) as EntityPrototype)
            lineage.Insert(0, next);
        return lineage;
    }

    /// <summary>Returns a prototype's components, merged over those of its bases.</summary>
    internal static JObject AllComponents(this EntityPrototype prototype, AssetDatabase assets)
    {
        var components = new JObject();
        var settings = new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace };
        foreach (var layer in prototype.Lineage(assets)) components.Merge(layer.Components, settings);
        return components;
    }
}
