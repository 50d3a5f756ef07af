using Gorvash.Client;
using Gorvash.MatchView;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>What players do together, and what happens to all of them.</summary>
static class Company
{
    extension(Player player)
    {
        public int TimesPaid => player.Machine.World.Backstage.ReceiptsOf(player.User.Id).Count;

        /// <summary>Returns the other player's name as this player reads it: with its number if another friend has the same one.</summary>
        public string NameOf(Player other) => player.Machine.Client.Resolve<KnownNames>().Of(other.User.Nick.Value);

        async Task PlayOneMatch()
        {
            await player.LeaveParty();
            var paidBefore = player.TimesPaid;
            await player.PlayMatch();
            await player.Until(() => player.TimesPaid > paidBefore, "the pay for the last match");
        }

        async Task LeaveParty()
        {
            for (var tries = 0; tries < 5 && !player.CanPress("Play"); tries++)
            {
                await player.GoToLobby();
                if (player.CanPress("LeaveParty")) await player.Press("LeaveParty");
                await player.Wait(2);
            }
        }
    }

    static string ReadRanking(Player player)
    {
        var rows = player.Machine.Tree.Running<LeaderboardMenu>().Single().Node.GetAllInChildren<Label>()
            .Where(label => label.IsRunning && label.Node.Name is "Position" or "Name" or "UI_LEADERBOARD_LEFT" or "Time" or "Points");
        return string.Join(" ", rows.Select(label => label.Text));
    }

    extension(Player[] players)
    {
        /// <summary>
        /// Runs the action for all players at the same time. Throws at the first failure, since the others may be waiting for that player.
        /// </summary>
        public async Task Together(Func<Player, Task> action)
        {
            for (var running = players.Select(action).ToList(); running.Count > 0;)
            {
                var ended = await Task.WhenAny(running);
                running.Remove(ended);
                await ended;
            }
        }

        /// <summary>Forms a party that the first player leads. All players must be friends.</summary>
        public async Task FormParty()
        {
            var leader = players[0];
            await leader.Press("Slot1/Invite");
            foreach (var guest in players[1..])
            {
                await leader.Press($"{guest.User.Nick.Value}/InviteFriend");
                await guest.Press("Accept");
                await guest.Until(() => guest.CanPress("LeaveParty"), "a place in the party");
            }

            await leader.GoToLobby();
        }

        /// <summary>Returns the places and results that the players' rankings show. Throws if they differ.</summary>
        public string ReadOneResult()
        {
            var results = players.Select(ReadRanking).Distinct().ToList();
            players[0].Note($"read: {results[0]}");
            players[0].Expect(results.Count == 1, $"one result, not {string.Join(" or ", results)}");
            return results[0];
        }

        /// <summary>
        /// Lets each player play one match, and waits until it is paid. That must be possible whatever has happened before.
        /// </summary>
        public async Task PlayAndBePaid(bool areNewcomers)
        {
            // Waits until the game has settled, since an invitation may just have been accepted.
            await players[0].Wait(Watchdog.SecondsToRest);
            await players.Together(player => areNewcomers ? new FirstHour(player).PlayOneMatch() : player.PlayOneMatch());
        }

        /// <summary>Makes all players friends as soon as each has an account, and the server can store that.</summary>
        public async Task BecomeFriendsSoon()
        {
            var world = players[0].Machine.World;
            while (!world.Backstage.IsWell || !Array.TrueForAll(players, player => player.Machine.IsSignedIn)) await world.NextStep;
            players.BecomeFriends();
        }

        /// <summary>Makes all players friends of each other, directly in the server's records.</summary>
        public void BecomeFriends()
        {
            foreach (var (index, player) in players.Index())
            {
                var others = players[(index + 1)..].Select(other => other.User.Id).ToList();
                player.Machine.World.Backstage.Visit(player.User.Id, (call, account) =>
                {
                    var friendships = new Friendships(call);
                    var strangers = others.Except(friendships.ListOf(account).GorvashFriends.Values.Select(friend => friend.Id)).ToList();
                    foreach (var id in strangers) friendships.Add(account, call.Players.Get(id));
                    return strangers;
                });
                if (players.Length > 1) player.Machine.Client.Resolve<FriendsService>().RefreshSoon();
            }
        }

        /// <summary>Closes all games, lets the given time pass, and starts them again. Ends when all players are in the lobby.</summary>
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
