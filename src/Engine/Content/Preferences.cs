using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Gorvash.Engine;

/// Small values that outlive the program, in one file. Without a path they live in memory alone.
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

    public bool Has(string key) => _values.ContainsKey(key);

    public string GetString(string key, string fallback = "") => _values.GetValueOrDefault(key) ?? fallback;

    public int GetInt(string key, int fallback = 0) => Parse(key, fallback);

    public float GetFloat(string key, float fallback = 0) => Parse(key, fallback);

    public bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) == 1;

    public void SetString(string key, string value)
    {
        _changed |= _values.GetValueOrDefault(key) != value;
        _values[key] = value;
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public void Delete(string key) => _changed |= _values.Remove(key);

    /// The file is on the disk when this returns, and at every moment either the old one or the new one, whole.
    /// It may hold an account's key, so only its owner may read it.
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

    /// For what can be done without: a failure is logged, and the values stay in memory.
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

    T Parse<T>(string key, T fallback) where T : IParsable<T> =>
        T.TryParse(_values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;
}
