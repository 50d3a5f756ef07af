/*
 * Finds by reflection the concrete subclasses of CallBase in a set of assemblies, sends the
 * command of each to a running test server and collects those answered with UnknownCommand. Two
 * tests share this search: one takes the game's assemblies and a plain server, the other adds the
 * shell's assemblies and adapts server and client to them. A new call in a listed assembly is
 * covered without a change here.
 */
using System.Reflection;
using Gorvash.Client;
using Gorvash.Debug;
using Gorvash.Economy;
using Gorvash.Load;
using Gorvash.Menus;
using Gorvash.Shelf;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Backend;

public sealed class EveryCallTests
{
    static readonly Assembly[] Game = [typeof(CallBase).Assembly, typeof(GameScreens).Assembly, typeof(GameEditor).Assembly];
    static readonly Assembly[] Shell = [.. Game, typeof(ShellDemo).Assembly, typeof(CombatLogSystem).Assembly];

    [Fact]
    public async Task The_games_server_knows_what_the_game_can_send()
    {
        using var server = new TestServer();
        using var client = new TestClient(server);

        Assert.Empty(await UnknownCommands(server, client, Game));
    }

    [Fact]
    public async Task The_shells_server_knows_what_the_shell_can_send()
    {
        var features = new[] { typeof(CombatLogSystem).Assembly };
        using var server = new TestServer(adapt: options => ShellDemo.Adapt(options with { Features = features }));
        using var client = new TestClient(server, adjust: ShellDemo.WithoutScreens);

        Assert.Empty(await UnknownCommands(server, client, Shell));
    }

    static async Task<List<string>> UnknownCommands(TestServer server, TestClient client, Assembly[] assemblies)
    {
        var create = typeof(CallFactory).GetMethod(nameof(CallFactory.Create))!;
        var types = assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsSubclassOf(typeof(CallBase)) && !type.IsAbstract)
            .ToList();
        // Guards against an empty search, which would give an empty list of unknown commands and
        // let both tests pass without sending anything.
        Assert.Contains(typeof(CallEcho), types);

        using var line = new WireClient(server.Running.BaseUrl);
        List<string> unknown = [];
        foreach (var type in types)
        {
            var call = (CallBase)create.MakeGenericMethod(type).Invoke(client.Resolve<CallFactory>(), null)!;
            var reply = await line.Call(call.Command.TrimStart('/'));
            // The command goes out without the call's own values, so a refusal for another reason
            // is fine and still shows that the server knows it.
            if ((int)reply[Wire.ErrorCode]! == GameErrorCodes.UnknownCommand) unknown.Add($"{type.Name}: {call.Command}");
        }

        return unknown;
    }
}
