using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Gorvash.Engine;

/// <summary>
/// A value in the preferences: the key that it is stored under, and its default while nothing is stored.
/// Declare it once, in the class that it belongs to: as a static field, or as a method if there is one for each hero or skin.
/// </summary>
public sealed record Setting<T>(string Key, T Default);

/// <summary>Small values that are kept in a file after the program ends. Without a path, they are only kept in memory.</summary>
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

    /// <summary>Raised with the setting's key each time a value is stored.</summary>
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

    /// <summary>Deletes all values with a key prefix, except `kept`. For settings of things that come and go, like offers.</summary>
    public void DeleteOthers<T>(string keyPrefix, IEnumerable<Setting<T>> kept)
    {
        var keptKeys = kept.Select(setting => setting.Key).ToHashSet();
        foreach (var key in _values.Keys.Where(key => key.StartsWith(keyPrefix, StringComparison.Ordinal) && !keptKeys.Contains(key)))
            _changed |= _values.Remove(key);
    }

    /// <summary>
    /// Writes the file, if a value has changed, and returns when it is on the disk.
    /// If the program is killed meanwhile, the file is either the old or the new one, and complete.
    /// Only its owner may read it, since it may hold an account's key.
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

    /// <summary>Saves values that aren't essential. If that fails, logs the error and returns false; the values stay in memory.</summary>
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
