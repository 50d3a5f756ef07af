using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client;

/// <summary>
/// Stands where the analytics services would: each call to one becomes a line of JSON in a file. Nothing leaves the machine.
/// A full file is put aside in place of the one before it, so the two together stay under twice the limit.
/// </summary>
sealed class AnalyticsJournal(string path, TimeProvider clock, int limit = 1 << 20)
{
    static readonly JsonSerializer WithoutNulls = new() { NullValueHandling = NullValueHandling.Ignore };

    bool _hasFailed;

    /// <summary>The members of `details` follow time, service and call. False when the line could not be written.</summary>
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

    // Opened for each line, so that a crash loses none and a second game on this profile adds to the same end.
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
