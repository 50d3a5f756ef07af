using System.Diagnostics;
using Newtonsoft.Json.Linq;

namespace Gorvash.Match.Tests;

/// Runs the tool as a developer does, each time in a process of its own.
static class MatchTool
{
    public static (int ExitCode, string Output, string Errors) Start(string arguments)
    {
        var start = new ProcessStartInfo("dotnet",
            [typeof(Options).Assembly.Location, .. arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, output, errors.Result);
    }

    /// The report of a run that must end without a fault.
    public static JObject Run(string arguments)
    {
        var (exitCode, output, errors) = Start(arguments + " --json");
        Assert.True(exitCode == 0, output + errors);
        return JObject.Parse(output);
    }

    public static string Checksum(string arguments) => (string)Run(arguments)["checksum"]!;
}
