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

    /// <summary>
    /// Returns the processor time of a thread. Null if the server has no such thread, or the system doesn't tell the names of threads.
    /// </summary>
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

    /// <summary>Starts the server with the game's own content, or with that of `contentFolder`.</summary>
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

        // The output must be read to the end. Otherwise the pipe fills up, and the server stops when it writes to it.
        _ = process.StandardOutput.BaseStream.CopyToAsync(Stream.Null);
        return new ServerProcess(process, line[Ready.Length..]);
    }

    /// <summary>Ends the server without warning, as `kill -9` does.</summary>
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
