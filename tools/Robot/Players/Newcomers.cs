using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Menus;

namespace Gorvash.Robot;

/// <summary>How a new player gets through the first match: by following the hand and the texts.</summary>
static class Newcomers
{
    public const string Welcome = "WelcomeMenu";

    const float LongestFirstMatch = 240, Reaction = .1f, SecondsToRead = 4;

    extension(Player player)
    {
        /// <summary>Plays the first match from the start of the game, and chooses a name.</summary>
        public async Task PlayFirstMatch(string name = "Marlow")
        {
            await player.FollowFirstMatch(until: () => player.Screen == Welcome);
            await player.Fill("NameField", name);
            await player.Hit(Key.Enter);
            await player.WaitFor(Screens.Lobby);
        }

        public async Task FollowFirstMatch(Func<bool> until)
        {
            var end = player.Machine.World.Clock.Played + TimeSpan.FromSeconds(LongestFirstMatch);
            while (!until())
            {
                if (player.Machine.World.Clock.Played > end) throw player.Failure("is lost in the first match");
                await player.FollowAMoment();
            }
            player.Hands.LetGo();
        }

        /// <summary>The running tutorial's id and the line that it shows, or null if no line is shown.</summary>
        public string? Lesson => player.Machine.Texts.Find(seen => seen.Label.Node.Name == "Line").Label is { Text: not "" and var line }
            ? $"{player.User.CurrentTutorialId}: {line}"
            : null;

        public Vector2? Fingertip => player.Machine.Tree.Running<Hand>() is [var hand, ..] ? hand.Tip : null;

        public Reachable NearestToTheHand(List<Reachable> controls) =>
            controls.MinBy(each => Vector2.Distance(each.Point, player.Fingertip ?? Vector2.Zero));

        /// <summary>
        /// Controls that a newcomer would press. During a fight, that is only the button for a dialog's next line, not the stickers.
        /// </summary>
        List<Reachable> Offered =>
            player.Machine.Pressable.FindAll(each => player.Screen != Screens.Match || each.Control.Node.Name == "NextLine");

        /// <summary>Whether the player is in the first match, or choosing the name after it.</summary>
        public bool IsInFirstMatch =>
            player.User.CurrentTutorialId is nameof(eTutorial.TUTORIAL_GAMEPLAY) or nameof(eTutorial.TUTORIAL_NAME);

        /// <summary>Whether a tutorial guides the player. It doesn't help with the choice of the name.</summary>
        public bool IsLearning => player.User.CurrentTutorialId is not null && player.Screen != Welcome;

        public async Task FollowAMoment()
        {
            if (player.Machine.Shows("for your ultimate"))
            {
                await player.Read();
                player.Hands.Hold(Key.Space);
                await player.Wait(1);
                player.Hands.LetGo();
                await player.Wait(.5f);
            }
            else if (player.Offered.Count > 0)
            {
                await player.Read();
                if (player.Screen == Welcome || player.Offered is not [_, ..] offered) return;
                await player.Click(player.NearestToTheHand(offered));
                await player.Wait(.5f);
            }
            else if (player.Fingertip is { } tip)
            {
                // The hero stands in the middle of the window.
                player.HoldKeysFor(Vector2.Normalize(tip - player.Machine.Tree.ScreenSize / 2));
                await player.Wait(Reaction);
            }
            else
            {
                await (player.Screen == Screens.Match && player.Machine.IsInMatch ? player.FightAMoment() : player.Wait(Reaction));
            }
        }

        Task Read()
        {
            player.Hands.LetGo();
            return player.Wait(SecondsToRead);
        }
    }
}
