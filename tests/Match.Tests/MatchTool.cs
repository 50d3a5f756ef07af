using System.Diagnostics;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Match.Tests;

/// <summary>
/// Runs `tools/Match` in a process of its own, as a developer does. Starting a process takes longer than a whole match. So
/// where the process makes no difference, tests use `Play` and `Measure`, which do the same work in the test's own process.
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

    /// <summary>Runs the tool in a new process and returns its report. Fails if the run has any fault.</summary>
    public static JObject Run(string arguments)
    {
        var (exitCode, output, errors) = Start(arguments + " --json");
        Assert.True(exitCode == 0, output + errors);
        return JObject.Parse(output);
    }

    /// <summary>Plays one match, without the warm-up that `Measure` does. So what is allocated only once in a process counts too.</summary>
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
