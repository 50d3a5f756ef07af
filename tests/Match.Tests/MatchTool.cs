using System.Diagnostics;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Match.Tests;

/// <summary>
/// Runs the tool as a developer does, in a process of its own. Starting one costs more than a whole match, so where the
/// process makes no difference, `Play` and `Measure` do the same work in this one.
/// </summary>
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

    /// <summary>The report of a run that must end without a fault.</summary>
    public static JObject Run(string arguments)
    {
        var (exitCode, output, errors) = Start(arguments + " --json");
        Assert.True(exitCode == 0, output + errors);
        return JObject.Parse(output);
    }

    /// <summary>Without a rehearsal, so what is allocated only once in a process counts too.</summary>
    public static MatchReport Play(string arguments)
    {
        using var run = new MatchRun(MatchContent.BuiltIn, Read(arguments));
        return Sound(run.Play());
    }

    public static MatchReport Measure(string arguments) => Sound(MatchRun.Measure(MatchContent.BuiltIn, Read(arguments)));

    public static Options Read(string arguments)
    {
        var options = new Options();
        Assert.True(options.CommandLine().Read(arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries), out _));
        return options;
    }

    static MatchReport Sound(MatchReport report)
    {
        Assert.Empty(report.Faults);
        return report;
    }
}
