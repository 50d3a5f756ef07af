using System.Diagnostics;
using System.Globalization;
using Gorvash.Proxy;

namespace Gorvash.Robot;

/// <summary>Runs the robot once, from an empty folder to its report. Both the tool and the tests use this.</summary>
static class Outing
{
    /// <summary>
    /// The least lag for monkeys, in milliseconds. If calls ended at once, a monkey could never act while one is running.
    /// </summary>
    const int LeastLagOfMonkeys = 100;

    const double SecondsOfFirstSignIn = 2;

    public static Report Run(Options options)
    {
        // The game's language and the way that numbers are written must not come from this computer.
        var (culture, language) = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture;
        try
        {
            return RunInvariant(options);
        }
        finally
        {
            (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = (culture, language);
        }
    }

    static Report RunInvariant(Options options)
    {
        var started = Stopwatch.StartNew();
        var clock = new GameClock();
        if (options.Replay is not null) Directory.CreateDirectory(options.Replay);
        using var log = options.Replay is { } place ? File.CreateText(Path.Combine(place, "log.txt")) : null;
        Action<string>? tell = log is not null ? log.WriteLine : options.Verbose ? Console.Error.WriteLine : options.Tell;
        using var findings = new Findings(clock, tell)
        {
            OnlyExceptionsAreErrors = options.Journey is { HasDebugTools: true },
            MustExplainWarnings = options.Faults,
        };
        var lag = Math.Max(options.LagMs, options.Monkey > 0 ? LeastLagOfMonkeys : 0);
        var line = new LineQuality(lag, JitterMs: lag / 5, options.LossPercent);
        var size = new Vector2(options.Size.Width, options.Size.Height);
        var staging = options.Journey?.Staging;

        using (var photographer = options.Shots is { } folder ? new Photographer(folder, size) : null)
        using (var witness = options.Replay is { } scene ? new Photographer(scene, size) : null)
        using (var world = new World(clock, findings, options.Seed, line, staging)
        {
            Speed = options.Speed,
            ScreenSize = size,
            Photographer = photographer,
            Witness = witness,
            HasMishaps = options.Faults || options.Journey is { HasMishaps: true },
        })
        {
            var count = Math.Max(options.Clients, options.Journey?.Clients ?? 1);
            var players = Enumerable.Range(1, count).Select(number => new Player(world.AddMachine(), HashOf(options.Seed, number)));
            world.Run(() => Play(options, world, [.. players]));
            findings.Paid = world.Backstage.CountReceipts();
        }

        return findings.Report(started.Elapsed);
    }

    static async Task Play(Options options, World world, Player[] players)
    {
        var areNewcomers = options.Newcomers || options.Journey is { StartsAsNewcomer: true };
        var mishaps = new Mishaps(world, new Random(options.Seed));

        // With these options, faults already begin at the first sign-in, so that newcomers' accounts are also created while things fail.
        var isHardFromTheStart = options is { Faults: true, Newcomers: true, Journey: null, Matches: 0 };
        if (isHardFromTheStart) mishaps.Begin(within: SecondsOfFirstSignIn);
        await players.Together(player => areNewcomers ? player.Start() : player.StartAsVeteran());
        if (options.Journey is { } journey) await journey.Walk(players);

        for (var match = 0; match < options.Matches; match++) await players.Together(player => player.PlayMatch());
        var befriending = options.Monkey > 0 ? players.BecomeFriendsSoon() : Task.CompletedTask;
        if (options.Faults && !isHardFromTheStart) mishaps.Begin();
        await players.Together(player => new Monkey(player).Run(options.Monkey));
        if (options.Faults)
        {
            // After all faults, every player must get back to the lobby, and have the balances that the server has.
            world.Clock.After(TimeSpan.Zero, mishaps.End);
            await world.NextStep;
            await players.Together(player => player.GoToLobby(patience: 60));
            await befriending;

            // A match whose end was never reported is paid with the next sign-in.
            await players.ComeBackAfter(TimeSpan.Zero);
            await players.PlayAndBePaid(areNewcomers);
            world.Backstage.BalanceBooks();
        }

        // Leaves time for what the last action has caused, and for the last check of the balances.
        await players[0].Wait(Watchdog.SecondsToRest);
    }

    static int HashOf(int seed, int player) => unchecked(seed * 1009 + player);
}
