using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.MatchView;
using Input = Gorvash.Sim.Input;

namespace Gorvash.Robot;

/// <summary>How a player plays a match: `FighterPilot` decides what to do, and the player presses the keys for it.</summary>
static class Fighting
{
    /// <summary>
    /// A movement key is held if its direction is less than 67.5 degrees away from the wanted one. This is the cosine of that angle. It
    /// allows eight directions.
    /// </summary>
    const float Lean = .38f;

    const float LongestSearch = 120, Reaction = .1f;

    static readonly FighterPilot Mind = new();

    extension(Player player)
    {
        /// <summary>Plays a whole match, from the lobby and back to it.</summary>
        public async Task PlayMatch()
        {
            await player.Press("Play");
            await player.Fight();
            await player.GoToLobby();
        }

        public Task MeetMatch(float seconds) => player.Until(() => player.Machine.IsInMatch, "a match to begin", seconds);

        /// <summary>Leaves the match with Escape, and goes back to the lobby.</summary>
        public async Task QuitMatch()
        {
            await player.LeaveMatch();
            await player.GoToLobby();
        }

        /// <summary>
        /// Leaves the match with Escape. First releases all keys, since Escape would only cancel the aiming if the player still aimed.
        /// </summary>
        public async Task LeaveMatch()
        {
            player.Hands.LetGo();
            await player.Wait(Reaction);
            await player.Hit(Key.Escape);
            await player.Press("LeaveAnyway");
        }

        /// <summary>Waits for the match to begin, and plays it to its ranking.</summary>
        public async Task Fight(float patience = LongestSearch)
        {
            await player.MeetMatch(patience);
            player.Note("fight");
            while (player.IsFighting)
            {
                if (player.IsStuck) throw player.Failure("gives up a match that does not end");
                await player.FightAMoment();
            }
            player.Hands.LetGo();
        }

        /// <summary>From the ranking to the match's summary.</summary>
        public async Task GoToSummary()
        {
            await player.WaitFor(Screens.Ranking);
            await player.Press("Continue");
            await player.WaitFor("EloRangeSummaryMenu");
            await player.Wait(3);
            await player.Press("Continue");
            await player.WaitFor("GameSummaryMenu");
        }

        public bool IsFighting => player.Machine.IsInMatch && player.Screen != Screens.Ranking;

        public async Task FightAMoment()
        {
            // On a screen within the match, such as the relic shop, the player presses any control, and waits longer.
            if (player.Screen != Screens.Match && player.Machine.Pressable is [_, ..] controls)
            {
                await player.Click(controls[player.Random.Next(controls.Count)]);
                await player.Wait(.5f);
                return;
            }

            player.Steer();
            await player.Wait(Reaction);
        }

        public void HoldKeysFor(Vector2 way)
        {
            foreach (var (key, _, direction) in JoystickKeys.Bindings) player.Hands.Hold(key, Vector2.Dot(way, direction) > Lean);
        }

        void Steer()
        {
            var game = player.Machine.Client.Resolve<SimulationRunner>().Game;
            var wish = Input.FromBits(game.LocalPlayers is [var own, ..] ? Mind.Steer(game.Predicted, own) : 0);
            var way = new Vector2(wish.MovementDirection.X.ToFloat(), wish.MovementDirection.Y.ToFloat());
            player.HoldKeysFor(way);

            // The ultimate fires when the key is released, so the key is released now and then.
            player.Hands.Hold(Key.Space, wish.DefinitiveActionButton.IsDown && player.Random.Next(3) > 0);
        }
    }
}
