using Gorvash.Menus;

namespace Gorvash.Robot.Tests;

static class Forgetting
{
    /// <summary>Restarts the game with an account that has played some matches, and hasn't seen the given tutorials yet.</summary>
    public static async Task Forget(this Player player, eTutorial[] tutorials, int coins = 1000, int matches = 3)
    {
        var id = player.User.Id;
        player.Quit();
        player.Machine.World.Backstage.Visit(id, (_, account) =>
        {
            foreach (var tutorial in tutorials) account.Data.Progress.Remove($"{tutorial}");
            account.Data.Statistics["PLAY_ANY"].IntValue = matches;
            return account.Account.Resources["money"] = coins;
        });
        await player.Start();
        await player.GoToLobby();
    }
}
