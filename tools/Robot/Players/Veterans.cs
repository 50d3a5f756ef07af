using Gorvash.Economy;
using Gorvash.Menus;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>The account that monkeys and most journeys start with: past the tutorials, and with something to spend.</summary>
static class Veterans
{
    /// <summary>
    /// What a veteran gets to spend. The essence isn't enough for the next hero, which would otherwise join at the first gain.
    /// </summary>
    static readonly Prize[] Purse =
    [
        Prize.Resource("money", 20_000), Prize.Resource("gems", 1500), Prize.Resource("power_tokens", 1500), Prize.Resource("essence", 100),
    ];

    /// <summary>
    /// Starts the game and registers a new account. Then marks its tutorials as finished on the server, and signs in again.
    /// </summary>
    public static async Task StartAsVeteran(this Player player, bool withPurse = true)
    {
        await player.Start();
        await player.BecomeVeteran(withPurse);
    }

    /// <summary>Turns the account of a running game into a veteran's, and restarts the game.</summary>
    public static async Task BecomeVeteran(this Player player, bool withPurse = true)
    {
        await player.SignIn();
        await player.ComeBackWith((call, account) => Promote(call, account, withPurse ? Purse : []));
    }

    /// <summary>Marks everything that the game asks of a newcomer as finished, and grants `purse`.</summary>
    static void Promote(Call call, Server.Player account, Prize[] purse)
    {
        foreach (var tutorial in Enum.GetNames<eTutorial>())
            account.Data.Progress[tutorial] = new ProgressDynamicModel { Id = tutorial, CurrentLevel = -1 };
        call.Grant(account, purse);
    }
}
