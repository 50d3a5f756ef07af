using System.Diagnostics;
using Gorvash.Server;

namespace Gorvash.Load;

/// <summary>The server as a program of its own, on a free loopback port.</summary>
public sealed class ServerProcess : IDisposable
{
    const string Ready = "Listening on ";

    readonly Process _process;

    ServerProcess(Process process, string baseUrl) => (_process, BaseUrl) = (process, baseUrl);

    public string BaseUrl { get; }

    public TimeSpan ProcessorTime => _process.TotalProcessorTime;

    public long Memory
    {
        get
        {
            _process.Refresh();
            return _process.WorkingSet64;
        }
    }

    /// <summary>None where the system doesn't tell its threads' names.</summary>
    public TimeSpan? TimeOfThread(string name)
    {
        _process.Refresh();
        foreach (ProcessThread thread in _process.Threads)
        {
            var path = $"/proc/{_process.Id}/task/{thread.Id}/comm";
            if (File.Exists(path) && File.ReadAllText(path).Trim() == name) return thread.TotalProcessorTime;
        }

        return null;
    }

    /// <summary>The game's own content is served unless there is another folder for it.</summary>
    public static async Task<ServerProcess> Start(string databasePath, string? contentFolder = null)
    {
        string[] arguments = [typeof(GameServer).Assembly.Location, "--port", "0", "--database", databasePath];
        var start = new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true };
        if (contentFolder is not null) start.Environment["GORVASH_CONTENT"] = contentFolder;
        var process = Process.Start(start)!;
        var line = await process.StandardOutput.ReadLineAsync();
        if (line?.StartsWith(Ready, StringComparison.Ordinal) != true)
        {
            process.Kill();
            process.Dispose();
            throw new InvalidOperationException($"The server did not come up; it said: {line}");
        }

        // A pipe that nobody reads fills up and stops its writer.
        _ = process.StandardOutput.BaseStream.CopyToAsync(Stream.Null);
        return new ServerProcess(process, line[Ready.Length..]);
    }

    /// <summary>Without warning, as kill -9 does.</summary>
    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        _process.Dispose();
    }
}
