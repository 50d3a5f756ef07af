using Newtonsoft.Json;

namespace Gorvash.Engine;

/// <summary>The folder of authored files.</summary>
public sealed class ContentFiles(string root)
{
    static readonly JsonSerializerSettings Strict = new()
    {
        MissingMemberHandling = MissingMemberHandling.Error, DateParseHandling = DateParseHandling.None, Converters = { new MemberNames() },
    };

    /// <summary>Absolute path of the folder. Since it is absolute, `PathOf` also takes paths that already begin with it.</summary>
    public string Root { get; } = Path.GetFullPath(root);

    public string PathOf(string relative) => Path.Combine(Root, relative);

    /// <summary>Returns the paths of the matching files in a folder, sorted by name. Empty if the folder is missing.</summary>
    public IEnumerable<string> In(string folder, string pattern) =>
        Directory.Exists(PathOf(folder)) ? Directory.GetFiles(PathOf(folder), pattern).Order(StringComparer.Ordinal) : [];

    /// <summary>Returns the paths of the matching files in the direct subfolders of a folder, sorted by subfolder and name.</summary>
    public IEnumerable<string> Below(string folder, string pattern) => !Directory.Exists(PathOf(folder)) ? [] :
        Directory.GetDirectories(PathOf(folder)).Order(StringComparer.Ordinal).SelectMany(below => In(below, pattern));

    /// <summary>Reads a file of named entries. If that fails, logs the error and returns no entries.</summary>
    public static Dictionary<string, T> ReadEntries<T>(string path)
    {
        try
        {
            return WithoutGaps(AuthoredJson.Read<Dictionary<string, T>>(File.ReadAllText(path), Strict) ?? [], path);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Can't read '{path}', so its entries are left out: {error.Message}");
            return [];
        }
    }

    /// <summary>Reads a file that holds several tables of named entries.</summary>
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
