using Gorvash.Economy;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// <summary>Tests for which players a room waits while it looks for more, and for which it doesn't.</summary>
public sealed class WaitingRoomTests
{
    readonly BareRelay _relay = new();

    [Fact]
    public void Whose_game_hangs_is_shown_out_and_the_next_becomes_master()
    {
        var ghost = Open("ghost");
        var guest = Search("guest");
        Pass(6, guest);

        Assert.Contains(ghost.Reports, report => report is LeftRoom);
        Assert.Contains(guest.Reports, report => report is MasterSwitched);
        Assert.DoesNotContain(guest.Reports, report => report is LeftRoom);
    }

    /// <summary>A master must not be able to make one player set up a different match from all the others.</summary>
    [Fact]
    public void Who_comes_late_hears_of_the_bots_too_and_nobody_comes_once_all_are_ready()
    {
        var master = Open("master");
        _relay.Ask(master, new RaiseEvent(111));
        var late = Search("late");
        _relay.Ask(master, new RaiseEvent(150));
        _relay.Ledger.LastRoomOf("master")!.Prepare();

        _relay.Ask(master, new RaiseEvent(150));
        _relay.Ask(master, new RaiseEvent(120));
        Assert.False(IsIn(Search("too late")));

        _relay.Ask(master, new RaiseEvent(150));
        Assert.Equal([111, 120, 150], late.Reports.OfType<EventRaised>().Select(raised => (int)raised.Code));
    }

    [Theory]
    [InlineData(59, false)]
    [InlineData(61, true)]
    public void When_all_rooms_are_taken_whoever_sits_alone_in_one_for_a_minute_makes_way(int seconds, bool hasSpace)
    {
        var alone = Enumerable.Range(0, 500).Select(number => _relay.Connect($"alone{number}")).ToList();
        foreach (var peer in alone) _relay.Ask(peer, new CreateRoom(null, IsVisible: false, IsOpen: false, []));
        _relay.Pass(TimeSpan.FromSeconds(seconds));

        Assert.Equal(hasSpace, IsIn(Open("ann")));
        Assert.Equal(hasSpace ? [alone[0]] : [], alone.Where(peer => peer.Reports.Exists(report => report is LeftRoom)));
    }

    [Fact]
    public void Who_has_only_just_been_left_alone_does_not_make_way()
    {
        var (host, guest) = (Open("host"), Search("guest"));
        Pass(61, host, guest);
        for (var number = 1; number < 500; number++) Open($"other{number}");
        _relay.HangUp(guest);

        Assert.False(IsIn(Open("ann")));
    }

    /// <summary>Moves the time forward. Only the games of the given players show that they still run.</summary>
    void Pass(double seconds, params RelayPeer[] awake)
    {
        for (var left = seconds; left > 0; left -= .25)
        {
            foreach (var peer in awake) _relay.SendMatchPacket(peer, RelayProtocol.StillHereMark, isReliable: false);
            _relay.Pass(TimeSpan.FromSeconds(.25));
        }
    }

    static bool IsIn(RelayPeer peer) => peer.Reports.Exists(report => report is JoinedRoom);

    RelayPeer Open(string name)
    {
        var peer = _relay.Connect(name);
        _relay.Ask(peer, new CreateRoom(null, IsVisible: true, IsOpen: true, new() { [RelayProtocol.PARAM_MMR_KEY] = 0 }));
        return peer;
    }

    RelayPeer Search(string name)
    {
        var peer = _relay.Connect(name);
        _relay.Ask(peer, new JoinRandomRoom());
        return peer;
    }
}
