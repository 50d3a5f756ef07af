using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;
using Microsoft.Extensions.Logging.Abstractions;

namespace Gorvash.Server.Tests;

public sealed class MatchCaseTests
{
    static readonly CommandCodec Codec = new(CommandSetup.Types);

    [Theory]
    [InlineData(1, true, "player0 has played")]
    [InlineData(1, false, "")]
    [InlineData(2, false, "player0 has played, player1 has left", 400)]
    [InlineData(2, false, "player1 has left", 100)]
    public void Nobody_wins_against_nobody(int people, bool hasBots, string verdicts, int lastLeavesAt = int.MaxValue)
    {
        var content = MatchContent.BuiltIn;
        var entrant = new Entrant(new HeroLoadout(content.HeroIds[0]), HasSeasonPass: false, content.Data);
        Entrant[] entrants = [.. Enumerable.Repeat(entrant, people)];
        var terms = new MatchTerms(Seed: 1, StageElo: 0, BotsElo: 0, hasBots, [.. entrants.Select(each => each.Hero)]);
        var live = new LiveMatch(terms, entrants, "one");
        var seats = entrants.Index().Select(seat => $"player{seat.Index}");
        var room = new RoomRecord(partyName: null, "key") { Seats = [.. seats], Match = live };
        var match = new MatchCase(room, live, new RoomLedger(), new(() => content), NullLogger.Instance);

        match.CatchUp();
        PlayIdly(live, content, lastLeavesAt);
        match.CatchUp();

        Assert.True(match.IsClosed);
        var seen = room.Verdicts.OrderBy(verdict => verdict.Key)
            .Select(verdict => $"{verdict.Key} has {(verdict.Value.HasLeft ? "left" : "played")}");
        Assert.Equal(verdicts, string.Join(", ", seen));
    }

    [Fact]
    public void Nobody_is_ready_without_a_hero()
    {
        var content = MatchContent.BuiltIn;
        var hero = new HeroLoadout(content.HeroIds[0]);
        var edit = new Entrant(hero, HasSeasonPass: false, content.Data).Editor(seat: 0);
        var ready = Codec.Encode(new Game_PlayerReady());

        Assert.Null(edit(ready, true));
        Assert.All(content.Assets.HeroMessages(0, hero), part => Assert.NotNull(edit(Codec.Encode(part), true)));
        Assert.Equal(ready, edit(ready, true));
    }

    /// <summary>Runs the match without any input until its time is up. The player of the last seat leaves at tick `lastLeavesAt`.</summary>
    static void PlayIdly(LiveMatch live, MatchContent content, int lastLeavesAt)
    {
        var ready = Codec.Encode(new Game_PlayerReady())[0];
        var links = new RelayLink[live.Entrants.Length];
        var seats = links.Select((_, seat) => (seat + 1, (PacketSender)((packet, isReliable) => links[seat].Receive(packet, isReliable))));
        var sealer = new TickSealer(seats, ready) { Record = live.Record, Rewrite = live.Correct };
        for (var seat = 0; seat < links.Length; seat++)
        {
            var own = seat;
            links[seat] = new RelayLink(seat, links.Length, (packet, isReliable) => sealer.Receive(own, packet, isReliable));
            links[seat].Greet(links.Length, live.Record.Fingerprint!.Value);
        }

        sealer.Update(TimeSpan.Zero);
        live.Hash = sealer.Hash;
        foreach (var (seat, link) in links.Index())
        {
            var data = RuntimePlayer.ToByteArray(new RuntimePlayer { PlayerName = $"Moss {seat}" });
            link.SendMessage(Lockstep.PlayerData.Encode(data, actorId: 0), isCommand: false);
            foreach (var part in content.Assets.HeroMessages(seat, live.Entrants[seat].Hero))
                link.SendMessage(Codec.Encode(part), isCommand: true);
            link.SendMessage(Codec.Encode(new Game_PlayerReady { PlayerIndex = seat }), isCommand: true);
        }

        while (sealer.Tick < 5 * 60 * Frame.TicksPerSecond)
        {
            if (sealer.Tick >= lastLeavesAt) sealer.Leave(links.Length - 1);
            foreach (var link in links)
            {
                link.Play(0);
                link.Update(Frame.TimeOf(1));
            }

            sealer.Update(Frame.TimeOf(1));
        }
    }
}
