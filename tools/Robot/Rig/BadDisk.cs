using Gorvash.Client;

namespace Gorvash.Robot;

enum DiskTrouble { None, Full, Locked }

/// <summary>
/// Until this is disposed, a profile's files can be read but not written. Either the disk is full, or another program, such as a virus
/// scanner, has locked them. A full disk needs the device /dev/full. On systems without it, the files can still be written.
/// </summary>
sealed class BadDisk : IDisposable
{
    const string Full = "/dev/full";

    readonly string _journal, _kept;
    readonly string[] _drafts;

    public BadDisk(Profile profile, DiskTrouble trouble)
    {
        Trouble = trouble;
        _journal = profile.AnalyticsPath;
        _kept = _journal + ".kept";
        _drafts = [.. new[] { profile.PreferencesPath, profile.KeyPath }.Select(path => $"{path}.{Environment.ProcessId}.new")];
        if (trouble == DiskTrouble.Full && !File.Exists(Full)) return;

        Directory.CreateDirectory(profile.Folder);
        if (File.Exists(_journal)) File.Move(_journal, _kept);
        foreach (var path in _drafts.Append(_journal))
        {
            // A folder with the file's name makes writing fail in the same way as a lock.
            if (trouble == DiskTrouble.Locked) Directory.CreateDirectory(path);
            else File.CreateSymbolicLink(path, Full);
        }
    }

    public DiskTrouble Trouble { get; }

    public void Dispose()
    {
        foreach (var path in _drafts.Append(_journal))
        {
            if (Directory.Exists(path)) Directory.Delete(path);
            else File.Delete(path);
        }

        if (File.Exists(_kept)) File.Move(_kept, _journal);
    }
}
