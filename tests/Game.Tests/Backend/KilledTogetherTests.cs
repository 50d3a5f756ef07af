/*
 * Checks that a command took effect wholly or not at all, wherever the kill falls. For each
 * command, KillAtEveryMomentOf plays one round per Moment on the same folder, each with a new Run:
 * a server process, a client process and a FaultyLink between them. After computes the account
 * that a command should lead to. The accounts that a kill allows are carried into the next round,
 * whose first line must show one of them, and a last run checks the final round.
 */
using System.Diagnostics;
using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Load;

namespace Gorvash.Game.Tests.Backend;

/// <summary>
/// Runs client and server as two processes, and kills both while a command is under way. Two new processes then read what is left.
/// </summary>
public sealed class KilledTogetherTests : IDisposable
{
    /// <summary>
    /// The rounds follow this order, and the number of the moment gives the round's nick, Round0 to
    /// Round3.
    /// </summary>
    enum Moment { BeforeTheServerHears, WhileItWorks, BeforeTheClientHears, AfterTheReply }

    sealed record Account(string Id, string Name, int Gems, int Money);

    static readonly string[] Commands = [Shopper.Rename, Shopper.Convert, Shopper.Buy];
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly string _home = Directory.CreateTempSubdirectory("gorvash-together-").FullName;
    readonly InGameStaticModel _pack;
    readonly int _conversionPrice;

    public KilledTogetherTests()
    {
        // The expected prices are worked out here from the assembled game data, so they don't
        // depend on what the processes under test report.
        var (gameData, prices) = (new GorvashGameStaticModel(), new ResourcesWarehouse());
        gameData.Load(GameDataDocument.Assemble().GameData);
        prices.InitWithArray(gameData.GetResourcesArray());
        (_pack, _conversionPrice) = (gameData.GetInGame(Shopper.Pack)!, prices.CalculateConversionToPremium("money", Shopper.Converted));
    }

    public void Dispose() => Directory.Delete(_home, recursive: true);

    [Fact]
    public Task A_nick_a_conversion_and_a_purchase_are_there_whole_or_not_at_all() => Task.WhenAll(Commands.Select(KillAtEveryMomentOf));

    async Task KillAtEveryMomentOf(string victim)
    {
        // The commands are tested at the same time, so each needs its own database and client
        // home.
        var folder = Directory.CreateDirectory(Path.Combine(_home, Path.GetFileName(victim))).FullName;
        // The victim comes last, so the other two commands are confirmed before the kill and must
        // survive it.
        string[] commands = [.. Commands.Except([victim]), victim];
        // A fixed seed for each command repeats the same delay in every test run.
        var delays = new Random(Array.IndexOf(Commands, victim));
        Account[]? possible = null;
        foreach (var moment in Enum.GetValues<Moment>())
        {
            var name = $"Round{(int)moment}";
            using var run = new Run(folder, await ServerProcess.Start(Path.Combine(folder, "server.db")));
            if (moment == Moment.BeforeTheServerHears) run.Link.Before(victim, run.Kill);
            // The task isn't awaited, so the request goes on to the server while 0 to 11 ms pass.
            // The kill can thus fall before, during or after the work.
            if (moment == Moment.WhileItWorks)
                run.Link.Before(victim, () => Task.Delay(delays.Next(12)).ContinueWith(_ => run.Kill()));
            // The link calls this once it has the server's full reply and before it passes any of
            // it on, so the command is done but the client doesn't know.
            if (moment == Moment.BeforeTheClientHears) run.Link.Rewrite(victim, reply => { run.Kill(); return reply; });

            // The first line shows the account as the previous round left it, before any command
            // of this round.
            var account = await run.SignIn([name, .. commands]);
            if (possible is not null) Assert.Contains(account, possible);
            // The assignment moves the expected account on with each command, so the next one
            // builds on it.
            foreach (var command in commands[..^1]) Assert.Equal(account = After(command, account, name), await run.Next());

            var done = After(victim, account, name);
            if (moment == Moment.AfterTheReply)
            {
                Assert.Equal(done, await run.Next());
                run.Kill();
            }
            // In the other rounds the link does the killing, on another thread. The wait ends the
            // test with a timeout if the victim's request never comes.
            await run.Killed.Task.WaitAsync(Patience);
            // Only a kill during the work leaves the outcome open. If the server never heard of
            // the command, nothing may have changed; if it had replied, the whole change must be
            // there.
            possible = moment switch { Moment.BeforeTheServerHears => [account], Moment.WhileItWorks => [account, done], _ => [done] };
        }

        using var last = new Run(folder, await ServerProcess.Start(Path.Combine(folder, "server.db")));
        Assert.Contains(await last.SignIn(["Nobody"]), possible!);
    }

    Account After(string command, Account was, string name) => command switch
    {
        Shopper.Rename => was with { Name = name },
        Shopper.Convert => was with { Gems = was.Gems - _conversionPrice, Money = was.Money + Shopper.Converted },
        _ => was with { Gems = was.Gems - _pack.amount, Money = was.Money + _pack.amount_result },
    };

    /// <summary>One run of the two processes. The link between them tells when the moment has come to kill them.</summary>
    sealed class Run(string folder, ServerProcess server) : IDisposable
    {
        Process? _client;

        public FaultyLink Link { get; } = new(() => server.BaseUrl);

        /// <summary>
        /// Without this option, the waiting test could go on inside Kill, on the link's thread.
        /// </summary>
        public TaskCompletionSource Killed { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public Task<Account> SignIn(string[] arguments)
        {
            _client = Process.Start(new ProcessStartInfo("dotnet", [typeof(Shopper).Assembly.Location, Link.Url, .. arguments])
            {
                Environment = { ["GORVASH_HOME"] = folder },
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            });
            return Next();
        }

        /// <summary>
        /// Reads one line of four parts split by spaces, so "7 Round0 50 900" means id 7, nick
        /// Round0, 50 gems and 900 money. When the output has ended the line is null, and the
        /// client's error text goes into the exception.
        /// </summary>
        public async Task<Account> Next() =>
            (await _client!.StandardOutput.ReadLineAsync().WaitAsync(Patience))?.Split(' ') is [var id, var name, var gems, var money]
                ? new Account(id, name, int.Parse(gems), int.Parse(money))
                : throw new InvalidOperationException($"The client ended early. {await _client.StandardError.ReadToEndAsync()}");

        public void Kill()
        {
            _client?.Kill();
            server.Kill();
            _client?.WaitForExit();
            Killed.TrySetResult();
        }

        public void Dispose()
        {
            // Also ends both processes when an assertion fails before the planned kill. After that
            // kill it's a repeat, which TrySetResult accepts.
            Kill();
            Link.Dispose();
            _client?.Dispose();
            server.Dispose();
        }
    }
}
