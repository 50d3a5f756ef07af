using Gorvash.Menus;

namespace Gorvash.Robot.Tests;

static class Forgetting
{
    /// <summary>Restarts the game with an account that has played some matches, and hasn't seen the given tutorials yet.</summary>
    public static Task Forget(this Player player, eTutorial[] tutorials, int coins = 1000, int matches = 3) =>
        player.ComeBackWith((_, account) =>
        {
            foreach (var tutorial in tutorials) account.Data.Progress.Remove($"{tutorial}");
            account.Data.Statistics["PLAY_ANY"].IntValue = matches;
            account.Account.Resources["money"] = coins;
        });
}
