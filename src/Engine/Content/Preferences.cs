using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Gorvash.Engine;

/// <summary>
/// Something that the preferences remember: the key that it is stored under, and what it is until something is stored.
/// Whoever it belongs to declares it once, as a static field, or as a method where there is one for each hero or skin.
/// </summary>
public sealed record Setting<T>(string Key, T Default);

/// <summary>Small values that outlive the program, in one file. Without a path they live in memory alone.</summary>
public sealed class Preferences : IDisposable
{
    readonly Dictionary<string, string> _values = [];
    readonly string? _path;
    readonly Exception? _unreadable;
    bool _changed;

    public Preferences(string? path = null)
    {
        _path = path;
        if (!File.Exists(path)) return;

        try
        {
            _values = Read(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _unreadable = error;
            Log.Error($"The preferences in '{path}' can't be read, so nothing is remembered in this run: {error.Message}");
        }
    }

    /// <summary>With the setting's key, each time that something is stored.</summary>
    public event Action<string>? Stored;

    public bool Has<T>(Setting<T> setting) => _values.ContainsKey(setting.Key);

    public T Get<T>(Setting<T> setting) where T : IParsable<T> =>
        T.TryParse(_values.GetValueOrDefault(setting.Key), CultureInfo.InvariantCulture, out var value) ? value : setting.Default;

    public bool Get(Setting<bool> setting) => Get(AsNumber(setting)) == 1;

    public void Set<T>(Setting<T> setting, T value) where T : IParsable<T>
    {
        var text = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        _changed |= _values.GetValueOrDefault(setting.Key) != text;
        _values[setting.Key] = text;
        Stored?.Invoke(setting.Key);
    }

    public void Set(Setting<bool> setting, bool value) => Set(AsNumber(setting), value ? 1 : 0);

    public void Delete<T>(Setting<T> setting) => _changed |= _values.Remove(setting.Key);

    /// <summary>For settings that there is one of for each passing thing: deletes those whose key begins so, but for the ones given.</summary>
    public void DeleteOthers<T>(string keyPrefix, IEnumerable<Setting<T>> kept)
    {
        var keptKeys = kept.Select(setting => setting.Key).ToHashSet();
        foreach (var key in _values.Keys.Where(key => key.StartsWith(keyPrefix, StringComparison.Ordinal) && !keptKeys.Contains(key)))
            _changed |= _values.Remove(key);
    }

    /// <summary>
    /// The file is on the disk when this returns, and at every moment either the old one or the new one, whole.
    /// It may hold an account's key, so only its owner may read it.
    /// </summary>
    public void Save()
    {
        if (_path is null || !_changed) return;
        if (_unreadable is not null)
            throw new IOException($"'{_path}' could not be read, so it stays as it is. Check its rights and start again.", _unreadable);

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_path))!);
        var draft = $"{_path}.{Environment.ProcessId}.new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(draft, options))
        {
            file.Write(Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(_values, Formatting.Indented)));
            file.Flush(flushToDisk: true);
        }
        File.Move(draft, _path, overwrite: true);
        _changed = false;
    }

    /// <summary>For what can be done without: a failure is logged, and the values stay in memory.</summary>
    public bool TrySave()
    {
        try
        {
            Save();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences could not be saved to '{_path}': {error.Message}");
            return false;
        }
    }

    public void Dispose() => TrySave();

    /// <summary>Yes and no are stored as 1 and 0.</summary>
    static Setting<int> AsNumber(Setting<bool> setting) => new(setting.Key, setting.Default ? 1 : 0);

    static Dictionary<string, string> Read(string path)
    {
        try
        {
            var asWritten = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(path), asWritten) ?? [];
        }
        catch (JsonException error)
        {
            File.Move(path, path + ".damaged", overwrite: true);
            Log.Error($"The preferences in '{path}' are damaged and start afresh; the old file is kept beside them: {error.Message}");
            return [];
        }
    }
}
