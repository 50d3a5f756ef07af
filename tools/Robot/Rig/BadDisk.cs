using Gorvash.Client;

namespace Gorvash.Robot;

enum DiskTrouble { None, Full, Locked }

/// <summary>
/// For as long as it isn't disposed of, a profile's files can be read and not written: the disk has no room left, or another program, such
/// as one that looks for viruses, keeps them to itself. The system has a file for the former, /dev/full; elsewhere the disk has room.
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
            // Where there is a folder, a file is refused as a locked one is.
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
