using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client;

/// <summary>
/// Replaces the analytics services: writes each call to them as a line of JSON to a file. Nothing leaves the machine.
/// A full file is renamed and replaces the previous one, so the two together stay under twice the limit.
/// </summary>
sealed class AnalyticsJournal(string path, TimeProvider clock, int limit = 1 << 20)
{
    static readonly JsonSerializer WithoutNulls = new() { NullValueHandling = NullValueHandling.Ignore };

    bool _hasFailed;

    /// <summary>Writes a line with the time, the service, the call and the members of `details`. Returns false if that fails.</summary>
    public bool Write(string service, string call, object? details = null)
    {
        var line = new JObject { ["time"] = clock.GetUtcNow().ToUnixTimeSeconds(), ["service"] = service, ["call"] = call };
        if (details is not null) line.Merge(JObject.FromObject(details, WithoutNulls));

        try
        {
            Append(Encoding.UTF8.GetBytes(line.ToString(Formatting.None) + "\n"));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed) Log.Warn($"#Analytics# {path} can't be written, so events are lost. {error.Message}");
            _hasFailed = true;
            return false;
        }
    }

    // The file is opened for each line, so that a crash loses no line, and a second game on this profile can append to the same file.
    void Append(byte[] line)
    {
        var file = new FileInfo(path);
        if (!file.Exists) file.Directory!.Create();
        else if (file.Length + line.Length > limit) File.Move(path, Path.ChangeExtension(path, ".old.jsonl"), overwrite: true);

        var options = new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var stream = new FileStream(path, options);
        stream.Write(line);
    }
}
