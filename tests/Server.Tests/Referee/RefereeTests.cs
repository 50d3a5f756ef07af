using Gorvash.GameData;
using Gorvash.Lockstep;
using Microsoft.Extensions.Logging.Abstractions;

namespace Gorvash.Server.Tests;

public sealed class RefereeTests : TimeProvider
{
    TimeSpan _passed;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => _passed.Ticks;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_match_that_nobody_comes_to_is_given_up_but_not_because_the_computer_has_slept(bool haveAllLeft)
    {
        var content = MatchContent.BuiltIn;
        var terms = new MatchTerms(1, 0, 0, false, [new HeroLoadout(content.HeroIds[0])]);
        var room = new RoomRecord(partyName: null, "R1") { Match = new LiveMatch(terms, [], "1") };
        var rooms = new RoomLedger();
        rooms.Begun.Enqueue(room);
        var referee = new Referee(rooms, content.Data, this, NullLogger.Instance);
        referee.Update();
        var sealer = new TickSealer([(1, (_, _) => { })], Entrant.Ready) { Record = room.Match.Record };
        if (haveAllLeft) sealer.Leave(0);
        sealer.Update(TimeSpan.Zero);

        Pass(TimeSpan.FromHours(8));
        Assert.False(room.Match.Record.IsClosed);

        for (var second = 0; second < 90; second++) Pass(TimeSpan.FromSeconds(1));
        Assert.True(room.Match.Record.IsClosed);

        void Pass(TimeSpan time)
        {
            _passed += time;
            referee.Update();
        }
    }
}
