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
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Nobody_wins_against_nobody(bool hasBots, int verdicts)
    {
        var content = MatchContent.BuiltIn;
        var entrant = new Entrant(new HeroLoadout(content.HeroIds[0]), HasSeasonPass: false, content.Data);
        var terms = new MatchTerms(Seed: 1, StageElo: 0, BotsElo: 0, hasBots, HeroLevels: [1]);
        var live = new LiveMatch(terms, [entrant], "one") { Hash = MatchFingerprint.Of(terms.NewContext(content)) };
        var room = new RoomRecord(partyName: null, "key") { Seats = ["player"], Match = live };
        var match = new MatchCase(room, live, new RoomLedger(), new(() => content), NullLogger.Instance);

        PlayIdly(live, content);
        match.CatchUp();

        Assert.True(match.IsClosed);
        Assert.Equal(verdicts, room.Verdicts.Count);
    }

    /// Until the match's clock has run out.
    static void PlayIdly(LiveMatch live, MatchContent content)
    {
        var ready = Codec.Encode(new Game_PlayerReady());
        TickSealer? sealer = null;
        var link = new RelayLink(0, 1, (packet, isReliable) => sealer!.Receive(0, packet, isReliable));
        sealer = new TickSealer([(1, link.Receive)], master: 0, ready[0]) { Record = live.Record, Rewrite = live.Correct };
        link.Greet(players: 1, live.Hash!.Value);
        sealer.Update(TimeSpan.Zero);

        link.SendMessage(Lockstep.PlayerData.Encode(RuntimePlayer.ToByteArray(new RuntimePlayer { PlayerName = "Moss" }), actorId: 0), isCommand: false);
        foreach (var part in content.Assets.HeroMessages(0, live.Entrants[0].Hero)) link.SendMessage(Codec.Encode(part), isCommand: true);
        link.SendMessage(ready, isCommand: true);
        while (sealer.Tick < 5 * 60 * Frame.TicksPerSecond)
        {
            link.Play(0);
            link.Update(Frame.TimeOf(1));
            sealer.Update(Frame.TimeOf(1));
        }
    }
}
