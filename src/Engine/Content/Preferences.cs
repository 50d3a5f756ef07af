using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Gorvash.Engine;

/// Small values that outlive the program, in one file. Without a path they live in memory alone.
public sealed class Preferences : IDisposable
{
    readonly Dictionary<string, string> values = [];
    readonly string? path;
    readonly Exception? unreadable;
    bool changed;

    public Preferences(string? path = null)
    {
        this.path = path;
        if (!File.Exists(path)) return;

        try
        {
            values = Read(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            unreadable = error;
            Log.Error($"The preferences in '{path}' can't be read, so nothing is remembered in this run: {error.Message}");
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string fallback = "") => values.GetValueOrDefault(key) ?? fallback;

    public int GetInt(string key, int fallback = 0) => Parse(key, fallback);

    public float GetFloat(string key, float fallback = 0) => Parse(key, fallback);

    public bool GetBool(string key, bool fallback = false) => GetInt(key, fallback ? 1 : 0) == 1;

    public void SetString(string key, string value)
    {
        changed |= values.GetValueOrDefault(key) != value;
        values[key] = value;
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);

    public void Delete(string key) => changed |= values.Remove(key);

    /// The file is on the disk when this returns, and at every moment either the old one or the new one, whole.
    /// It may hold an account's key, so only its owner may read it.
    public void Save()
    {
        if (path is null || !changed) return;
        if (unreadable is not null)
            throw new IOException($"'{path}' could not be read, so it is not written over. Check its rights and start again.", unreadable);

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = $"{path}.{Environment.ProcessId}.new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(draft, options))
        {
            file.Write(Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(values, Formatting.Indented)));
            file.Flush(flushToDisk: true);
        }
        File.Move(draft, path, overwrite: true);
        changed = false;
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
            Log.Error($"The preferences could not be saved to '{path}': {error.Message}");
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
        T.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;
}
