namespace Gorvash.Robot;

/// What players do together, and what happens to all of them.
static class Company
{
    extension(Player[] players)
    {
        /// All at the same time. The first failure ends it, since the others may be waiting for that player.
        public async Task Together(Func<Player, Task> action)
        {
            for (var running = players.Select(action).ToList(); running.Count > 0;)
            {
                var ended = await Task.WhenAny(running);
                running.Remove(ended);
                await ended;
            }
        }

        /// All close the game, and come back to its lobby so much later.
        public Task ComeBackAfter(TimeSpan time)
        {
            foreach (var player in players) player.Quit();
            players[0].Machine.World.Clock.Skip(time);
            return players.Together(async player =>
            {
                await player.Start();
                await player.GoToLobby();
            });
        }
    }
}
