using Newtonsoft.Json;

namespace Gorvash.Engine;

/// <summary>The folder of authored files.</summary>
public sealed class ContentFiles(string root)
{
    static readonly JsonSerializerSettings Strict =
        new() { MissingMemberHandling = MissingMemberHandling.Error, DateParseHandling = DateParseHandling.None };

    /// <summary>Absolute, so that a path that begins with it can be asked for again.</summary>
    public string Root { get; } = Path.GetFullPath(root);

    public string PathOf(string relative) => Path.Combine(Root, relative);

    /// <summary>In the order of their names; none if the folder is missing.</summary>
    public IEnumerable<string> In(string folder, string pattern) =>
        Directory.Exists(PathOf(folder)) ? Directory.GetFiles(PathOf(folder), pattern).Order(StringComparer.Ordinal) : [];

    /// <summary>The same, in the folders that lie in it.</summary>
    public IEnumerable<string> Below(string folder, string pattern) => !Directory.Exists(PathOf(folder)) ? [] :
        Directory.GetDirectories(PathOf(folder)).Order(StringComparer.Ordinal).SelectMany(below => In(below, pattern));

    /// <summary>A file of named entries. One that can't be read is logged and has none.</summary>
    public static Dictionary<string, T> ReadEntries<T>(string path)
    {
        try
        {
            return WithoutGaps(JsonConvert.DeserializeObject<Dictionary<string, T>>(File.ReadAllText(path), Strict) ?? [], path);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Can't read '{path}', so its entries are left out: {error.Message}");
            return [];
        }
    }

    /// <summary>A file of several tables of named entries.</summary>
    public static Dictionary<string, Dictionary<string, T>> ReadTables<T>(string path) =>
        ReadEntries<Dictionary<string, T>>(path).ToDictionary(table => table.Key, table => WithoutGaps(table.Value, path));

    static Dictionary<string, T> WithoutGaps<T>(Dictionary<string, T> entries, string path)
    {
        foreach (var (name, _) in entries.Where(entry => entry.Value is null).ToList())
        {
            Log.Error($"'{name}' in '{path}' has no value and is left out.");
            entries.Remove(name);
        }
        return entries;
    }
}
