using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Robot;

/// <summary>
/// A newcomer who doesn't do what the first match asks for: walks away, presses random keys, clicks anywhere, does nothing for a while, and
/// kills the game. The hand and the texts must still lead to a victory, and to the choice of a name.
/// </summary>
sealed class UnrulyNewcomerJourney() : SoloJourney("unruly-newcomer")
{
    const int Rounds = 30;

    static readonly Key[] Keys = [Key.Space, Key.Enter, Key.Escape, Key.Tab, Key.R, Key.MouseRight];

    public override bool StartsAsNewcomer => true;

    public override bool IsLong => true;

    protected override async Task Walk(Player player)
    {
        var killedIn = player.Random.Next(Rounds / 2);
        for (var round = 0; round < Rounds && !HasPlayed(); round++)
        {
            var end = player.Machine.World.Clock.Played + TimeSpan.FromSeconds(player.Random.Next(1, 6));
            await player.FollowFirstMatch(until: () => HasPlayed() || player.Machine.World.Clock.Played > end);

            if (round == killedIn) await player.KillAndRestart();
            else if (!HasPlayed()) await Misbehave(player);
        }

        await player.FollowFirstMatch(until: HasPlayed);
        player.Expect(!player.Machine.Shows("Defeat"), "to have lived through it");
        await player.KillAndRestart();
        await player.WaitFor("WelcomeMenu");
        await player.PlayFirstMatch();

        bool HasPlayed() => player.Screen is Screens.Ranking or "WelcomeMenu";
    }

    static async Task Misbehave(Player player)
    {
        var random = player.Random;
        Vector2 Anywhere() => new(random.NextSingle(), random.NextSingle());

        switch (random.Next(4))
        {
            case 0:
                player.HoldKeysFor(Vector2.Normalize(Anywhere() - new Vector2(.5f)));
                await player.Wait(random.Next(1, 6));
                break;
            case 1:
                for (var i = 0; i < 30; i++) await player.Hit(Keys[random.Next(Keys.Length)]);
                break;
            case 2:
                for (var i = 0; i < 30; i++) await player.Hands.Click(Anywhere() * player.Machine.Tree.ScreenSize);
                break;
            default:
                await player.Wait(25);
                break;
        }
        player.Hands.LetGo();
    }
}
