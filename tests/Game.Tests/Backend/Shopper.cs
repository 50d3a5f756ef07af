using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Game.Tests.Backend;

/// <summary>
/// The real client as a program: `URL NAME COMMAND...`. It signs in and does each command through the service that a screen would use.
/// It prints the account after the login and after each reply, and ends when its input does.
/// </summary>
static class Shopper
{
    public const string Rename = "User/UpdateNick", Convert = "User/ConvertResource", Buy = "Buy/InGame";
    public const string Pack = "MONEY_POUCH";
    public const int Converted = 100;

    static void Main(string[] arguments)
    {
        var options = new Options();
        options.CommandLine.Read(["--server", arguments[0], "--profile", Profile.DefaultName], out _);
        using var connection = new Connection(options);
        connection.Setup.Server.TimeoutSeconds = 60;
        using var client = new GameClient(connection.Setup);
        var (user, replies) = (client.Resolve<UserModel>(), 0);
        client.Resolve<Client.Kernel.IMessageBus>().Subscribe<CallSuccessEvent>(answered => replies += answered.Call.IsQuiet ? 0 : 1);

        client.Start();
        PrintAfter(() => client.Kernel.Tasks.BootCompleted);
        foreach (var command in arguments[2..])
        {
            var before = replies;
            if (command == Rename) client.Resolve<ICallUserController>().ChangeNick(arguments[1]);
            if (command == Convert) client.Resolve<UserController>().ConvertResourcesFromPremium("gems", "money", Converted);
            if (command == Buy) client.Resolve<IInGameSystem>().Purchase(client.Resolve<IGameStaticModel>().GetInGame(Pack)!, "Shop", null);
            PrintAfter(() => replies > before);
        }
        Console.ReadLine();

        void PrintAfter(Func<bool> condition)
        {
            for (; !condition(); Thread.Sleep(1))
            {
                if (client.Trouble.CurrentValue is { } trouble) throw new InvalidOperationException(trouble.ToString());
                client.Tree.Step(1f / 60);
            }
            var name = UserNameUtils.GetName(user.Nick.Value);
            Console.WriteLine($"{user.Id} {name} {user.Resources["gems"].Value} {user.Resources["money"].Value}");
        }
    }
}
