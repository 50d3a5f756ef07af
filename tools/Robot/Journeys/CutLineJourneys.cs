using Gorvash.Client;
using Gorvash.Lockstep;

namespace Gorvash.Robot;

/// <summary>
/// The line of one of several friends is cut for a while, and the others play on. Afterwards, all must be in one party again.
/// </summary>
abstract class CutLineJourney(string name, params CutLineJourney.Cut[] cuts) : Journey(name)
{
    /// <summary>A cut of one player's line. It begins when that player sees `Screen`, and lasts for `Seconds`.</summary>
    public sealed record Cut(string Screen, float Seconds);

    protected const string Loading = "LoadingScreenMenu";

    public override int Clients => 3;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        players.BecomeFriends();
        await players.FormParty();
        foreach (var cut in cuts)
        {
            var unlucky = players[players[0].Random.Next(players.Length)];
            if (cut.Screen == Screens.Lobby) await Drop(unlucky, cut);
            else
            {
                await players.Together(player => Play(player, cut, isUnlucky: player == unlucky));
                await AfterMatch(players);
            }

            await players.Together(player => ComeTogether(player, players.Length, cut));
        }
    }

    protected virtual Task AfterMatch(Player[] players) => Task.CompletedTask;

    static async Task Play(Player player, Cut cut, bool isUnlucky)
    {
        await player.Press("MatchControl/Ready");
        if (isUnlucky && cut.Screen == Loading) await Drop(player, cut);

        // If the leader's line is cut, or this player comes too late, there may be no match.
        if (cut.Screen == Loading && !await ComesIntoMatch(player)) return;

        await player.Until(() => player.Machine.IsInMatch, "a match", 60);
        var session = (OnlineSession)player.Machine.Client.Resolve<SimulationRunner>().Game;
        for (var isToDrop = isUnlucky; player.IsFighting; await player.FightAMoment())
        {
            if (!isToDrop || player.Screen != cut.Screen) continue;

            isToDrop = false;
            player.Hands.LetGo();
            await Drop(player, cut);
        }

        player.Hands.LetGo();
        if (isUnlucky && cut.Screen is Screens.Ranking) await Drop(player, cut);
        if (!isUnlucky || cut.Seconds < 60) player.Expect(session.End is null, $"the match to go on, and not to end as {session.End}");
    }

    static async Task Drop(Player player, Cut cut)
    {
        await player.WaitFor(cut.Screen, 180);
        player.Note($"line is cut for {cut.Seconds} s");
        player.Machine.Cable.IsCut = true;
        await player.Wait(cut.Seconds);
        player.Machine.Cable.IsCut = false;
        player.Note("line is back");
    }

    static async Task<bool> ComesIntoMatch(Player player)
    {
        for (var seconds = 60; seconds > 0 && !player.Machine.IsInMatch; seconds--) await player.Wait(1);
        return player.Machine.IsInMatch;
    }

    static async Task ComeTogether(Player player, int members, Cut cut)
    {
        var party = player.Machine.Client.Resolve<PartyService>();
        for (var end = 30; end > 0 && (party.PlayersInRoomAmount < members || !player.CanPress("MatchControl/Ready")); end--)
        {
            await player.GoToLobby(patience: 300);
            await player.Wait(10);
        }

        player.Expect(party.PlayersInRoomAmount == members, $"all to be in the party after {cut}, not {party.PlayersInRoomAmount}");
    }
}

/// <summary>The line of one of four friends is cut during a match. At the end, all of them must read the same result.</summary>
sealed class DroppedLineJourney() : CutLineJourney("dropped-line", new Cut(Screens.Match, 40))
{
    public override int Clients => 4;

    protected override async Task AfterMatch(Player[] players)
    {
        await players.Together(player => player.Until(() => player.CanPress("Continue") && !player.Machine.Shows("So far"), "the result"));
        players.ReadOneResult();
    }
}

/// <summary>
/// Two friends are on their way to a match when the line of one is cut, for longer than the other waits. No friend has closed the game, so
/// both must look for their party.
/// </summary>
sealed class CutPairJourney() : CutLineJourney("cut-pair", new Cut(Loading, 20))
{
    public override int Clients => 2;
}

/// <summary>
/// Cuts the line on one screen four times: briefly, as long as a computer needs to change networks, as long as a router needs to reconnect,
/// and longer than anybody waits.
/// </summary>
abstract class CutAtJourney(string name, string screen) :
    CutLineJourney(name, [.. ((float[])[3, 12, 40, 90]).Select(seconds => new Cut(screen, seconds))])
{
    public override bool IsLong => true;
}

sealed class CutInLobbyJourney() : CutAtJourney("cut-in-lobby", Screens.Lobby);

sealed class CutInLoadingJourney() : CutAtJourney("cut-in-loading", Loading);

sealed class CutInFightJourney() : CutAtJourney("cut-in-fight", Screens.Match);

sealed class CutInShopJourney() : CutAtJourney("cut-in-shop", "RelicShop");

sealed class CutInRankingJourney() : CutAtJourney("cut-in-ranking", Screens.Ranking);

/// <summary>
/// Two strangers look for a match, and the line of one is cut meanwhile. The other must get a match without waiting for that player. Once
/// the line is back, the first player must get a match too, or read why there is none.
/// </summary>
sealed class CutInSearchJourney() : Journey("cut-in-search")
{
    public override int Clients => 2;

    public override bool HasMishaps => true;

    public override bool IsLong => true;

    public override async Task Walk(Player[] players)
    {
        foreach (var seconds in (float[])[3, 12, 40, 90])
        {
            await players[0].Press("Play");
            await players[0].Wait(1);
            players[0].Note($"line is cut for {seconds} s");
            players[0].Machine.Cable.IsCut = true;
            var other = players[1].PlayMatch();
            await players[0].Wait(seconds);
            players[0].Machine.Cable.IsCut = false;
            players[0].Note("line is back");

            await players[0].Until(() => players[0].Machine.IsInMatch || players[0].CanPress("TryAgain"),
                "a match, or to hear why there is none");
            await (players[0].Machine.IsInMatch ? players[0].Fight() : players[0].GoToLobby());
            await players[0].GoToLobby();
            await other;
        }
    }
}
