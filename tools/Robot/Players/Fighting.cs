using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.MatchView;
using Input = Gorvash.Sim.Input;

namespace Gorvash.Robot;

/// <summary>How a player plays a match: it thinks as the fighter pilot does, and acts with the keys.</summary>
static class Fighting
{
    /// <summary>Eight ways to walk: a key is held when the wish leans towards it by more than 22.5 degrees.</summary>
    const float Lean = .38f;

    const float LongestSearch = 120, Reaction = .1f;

    static readonly FighterPilot Mind = new();

    extension(Player player)
    {
        /// <summary>From the lobby, and back to it.</summary>
        public async Task PlayMatch()
        {
            await player.Press("Play");
            await player.Fight();
            await player.GoToLobby();
        }

        public Task MeetMatch(float seconds) => player.Until(() => player.Machine.IsInMatch, "a match to begin", seconds);

        /// <summary>By Escape, and back to the lobby.</summary>
        public async Task QuitMatch()
        {
            await player.LeaveMatch();
            await player.GoToLobby();
        }

        /// <summary>By Escape, which would only call an aim off that is still held.</summary>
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

        public bool IsFighting => player.Machine.IsInMatch && player.Screen != Screens.Ranking;

        public async Task FightAMoment()
        {
            // On a screen within the match, such as the relic shop, it takes its time and has no taste.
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

            // The ultimate fires when the key comes up.
            player.Hands.Hold(Key.Space, wish.DefinitiveActionButton.IsDown && player.Random.Next(3) > 0);
        }
    }
}
