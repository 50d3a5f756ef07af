using Gorvash.Economy;
using Gorvash.GameData;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// For whom a room waits that looks for players, and for whom not.
public sealed class WaitingRoomTests
{
    readonly BareRelay _relay = new();

    [Fact]
    public void Whose_game_hangs_is_shown_out_and_the_next_becomes_master()
    {
        var (ghost, guest) = (_relay.Connect("ghost"), _relay.Connect("guest"));
        _relay.Ask(ghost, new CreateRoom(null, IsVisible: true, IsOpen: true, []));
        _relay.Ask(guest, new JoinRandomRoom());
        Pass(6, guest);

        Assert.Contains(ghost.Reports, report => report is LeftRoom);
        Assert.Contains(guest.Reports, report => report is MasterSwitched);
        Assert.DoesNotContain(guest.Reports, report => report is LeftRoom);
    }

    /// Or a master could let somebody set up another match than all others.
    [Fact]
    public void Who_comes_late_hears_of_the_bots_too_and_nobody_comes_once_all_are_ready()
    {
        var master = Open("master", rating: 0);
        _relay.Ask(master, new RaiseEvent(111));
        var late = Search("late");
        var room = _relay.Ledger.LastRoomOf("master")!;
        foreach (var member in room.Members) room.Entrants[member] = new Entrant(new HeroLoadout("FIRST"), HasSeasonPass: false, new());
        room.HasStarted = true;

        _relay.Ask(master, new RaiseEvent(150));
        _relay.Ask(master, new RaiseEvent(120));
        Assert.False(IsIn(Search("too late")));

        _relay.Ask(master, new RaiseEvent(150));
        Assert.Equal([111, 120, 150], late.Reports.OfType<EventRaised>().Select(raised => (int)raised.Code));
    }

    /// While the games of these run.
    void Pass(double seconds, params RelayPeer[] awake)
    {
        for (var left = seconds; left > 0; left -= .25)
        {
            foreach (var peer in awake) _relay.SendMatchPacket(peer, RelayProtocol.StillHereMark, isReliable: false);
            _relay.Pass(TimeSpan.FromSeconds(.25));
        }
    }
}
