using Gorvash.Client;

namespace Gorvash.Robot;

/// For as long as it isn't disposed of, a profile's disk takes nothing more. What is there can still be read.
/// The system has a file for that, /dev/full; elsewhere the disk has room.
sealed class FullDisk : IDisposable
{
    const string Full = "/dev/full";

    readonly string _journal, _kept;
    readonly string[] _drafts;

    public FullDisk(Profile profile)
    {
        _journal = profile.AnalyticsPath;
        _kept = _journal + ".kept";
        _drafts = [.. new[] { profile.PreferencesPath, profile.KeyPath }.Select(path => $"{path}.{Environment.ProcessId}.new")];
        if (!File.Exists(Full)) return;

        Directory.CreateDirectory(profile.Folder);
        if (File.Exists(_journal)) File.Move(_journal, _kept);
        foreach (var path in _drafts.Append(_journal)) File.CreateSymbolicLink(path, Full);
    }

    public void Dispose()
    {
        foreach (var path in _drafts.Append(_journal)) File.Delete(path);
        if (File.Exists(_kept)) File.Move(_kept, _journal);
    }
}
