using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>
/// Reads the files under content/gamedata. A file directly in that folder is the table of one kind, and has the kind's name. A file in a
/// subfolder, such as heroes/duzi.json, has all records that belong to one creature, by kind.
/// </summary>
internal sealed class GameDataFolder
{
    public const string Name = "gamedata";
    public const string OrderFile = $"{Name}/order.txt";

    readonly string _content;
    readonly RecordOrder _order;

    public GameDataFolder(string contentFolder)
    {
        _content = contentFolder;
        var root = Path.Combine(contentFolder, Name);
        if (!Directory.Exists(root)) throw new GameDataException($"There is no game data at {root}. Build again to put it there.");

        var order = Path.Combine(contentFolder, OrderFile);
        _order = new RecordOrder(File.Exists(order) ? File.ReadAllLines(order) : []);
        var creatures = Directory.GetDirectories(root).Order(StringComparer.Ordinal)
            .SelectMany(folder => _order.Sort(Path.GetFileName(folder), FilesIn(folder), NameOf));
        Files = [.. FilesIn(root).Concat(creatures).Select(path => Path.GetRelativePath(contentFolder, path).Replace('\\', '/'))];
    }

    /// <summary>The paths of the files, relative to the content folder and in the same order on every system.</summary>
    public IReadOnlyList<string> Files { get; }

    public static string FileOf(string kind) => $"{Name}/{kind}.json";

    /// <summary>Reads a file of `Files`. The file of one kind has a single table, and a creature's file has several.</summary>
    /// <exception cref="GameDataException"/>
    public IReadOnlyList<AuthoredTable> Read(string file)
    {
        try
        {
            var content = GameDataJson.Parse(File.ReadAllText(Path.Combine(_content, file)));
            var kind = NameOf(file);
            return file == FileOf(kind)
                ? [new(file, kind, content)]
                : [.. content.Properties().Select(part => new AuthoredTable(file, part.Name, RecordsOf(part)))];
        }
        catch (JsonException error)
        {
            throw new GameDataException($"{file} can't be read: {error.Message}", error);
        }
    }

    /// <summary>Merges the records of all files into the tables of the document, by kind.</summary>
    /// <exception cref="GameDataException"/>
    public JObject Merge(IEnumerable<AuthoredTable> tables)
    {
        var merged = new JObject();
        foreach (var kind in tables.GroupBy(table => table.Kind).OrderBy(kind => kind.Key, StringComparer.Ordinal))
        {
            var all = new JObject();
            var records = kind.SelectMany(table => table.Records.Properties(), (table, record) => (table.File, record.Name, record.Value));
            foreach (var (file, id, record) in _order.Sort(kind.Key, records, record => record.Name))
            {
                if (!all.TryAdd(id, record)) throw new GameDataException($"{file} has {id}, which is among the {kind.Key} already.");
            }
            merged[kind.Key] = all;
        }
        return merged;
    }

    /// <summary>Returns the names in order.txt that fit no record and no creature.</summary>
    public IEnumerable<string> UnknownNames(JObject tables) => _order.Unknown(list =>
    [
        .. (tables[list] as JObject ?? []).Properties().Select(record => record.Name),
        .. Files.Where(file => file.StartsWith($"{Name}/{list}/", StringComparison.Ordinal)).Select(NameOf),
    ]);

    static IEnumerable<string> FilesIn(string folder) => Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal);

    static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);

    static JObject RecordsOf(JProperty part) =>
        part.Value as JObject ?? throw new JsonException($"\"{part.Name}\" must hold records by their ids.");
}

/// <summary>
/// The records of one kind in one file. Authors write an id only once, as the record's key. It is copied into the record here.
/// </summary>
internal sealed record AuthoredTable
{
    public AuthoredTable(string file, string kind, JObject records)
    {
        File = file;
        Kind = kind;
        Records = records;
        foreach (var (id, value) in records)
            if (value is JObject record && !record.ContainsKey("id")) record.AddFirst(new JProperty("id", id));
    }

    public string File { get; }
    public string Kind { get; }
    public JObject Records { get; }
}
