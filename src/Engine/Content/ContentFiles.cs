using Newtonsoft.Json;

namespace Gorvash.Engine;

/// The folder of authored files.
public sealed class ContentFiles(string root)
{
    static readonly JsonSerializerSettings Strict =
        new() { MissingMemberHandling = MissingMemberHandling.Error, DateParseHandling = DateParseHandling.None };

    /// Absolute, so that a path that begins with it can be asked for again.
    public string Root { get; } = Path.GetFullPath(root);

    public string PathOf(string relative) => Path.Combine(Root, relative);

    /// In the order of their names; none if the folder is missing.
    public IEnumerable<string> In(string folder, string pattern) =>
        Directory.Exists(PathOf(folder)) ? Directory.GetFiles(PathOf(folder), pattern).Order(StringComparer.Ordinal) : [];

    /// The same, in the folders that lie in it.
    public IEnumerable<string> Below(string folder, string pattern) => !Directory.Exists(PathOf(folder)) ? [] :
        Directory.GetDirectories(PathOf(folder)).Order(StringComparer.Ordinal).SelectMany(below => In(below, pattern));

    /// A file of named entries. One that can't be read is logged and has none.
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

    /// A file of several tables of named entries.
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
