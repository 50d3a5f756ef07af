using Gorvash.Economy;
using Gorvash.Lockstep;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// <summary>Two players are in a room, and the second one's connection goes silent.</summary>
public sealed class SilenceTests
{
    readonly BareRelay _relay = new();
    readonly RelayPeer _host, _guest;

    public SilenceTests() => (_host, _guest) = (_relay.Connect("host"), _relay.Connect("guest"));

    [Theory]
    [InlineData(null, false, 2, "")]
    [InlineData(null, false, 4, "silent")]
    [InlineData(null, false, 8, "silent, gone")]
    [InlineData(null, true, 55, "silent")]
    [InlineData(null, true, 62, "silent, gone")]
    [InlineData("party", false, 55, "silent")]
    [InlineData("party", false, 62, "silent, gone")]
    public void Strangers_who_search_wait_for_nobody_and_a_match_or_a_party_for_a_minute(
        string? party, bool isInMatch, int seconds, string seen)
    {
        Meet(party);
        if (isInMatch) _relay.BeginMatch(_host);

        for (var second = 1; second <= seconds; second++) Pass(silence: second);
        Assert.Equal(seen, string.Join(", ", Seen()));

        Pass(silence: 0);
        if (!seen.EndsWith("gone")) Assert.Equal("back", seen == "" ? "back" : Seen().Last());
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "silent")]
    public void A_game_that_is_busy_with_loading_its_match_has_not_lost_touch_and_one_that_hangs_in_it_has(bool hasLoaded, string seen)
    {
        Meet(party: null);
        _relay.Ask(_host, new RaiseEvent(150));
        RelayLink[] links = [LinkOf(_host, seat: 0), LinkOf(_guest, seat: 1)];
        foreach (var link in links) link.Greet(2, hash: 0);
        Pass(silence: 0);
        if (hasLoaded) links[1].SendMessage([Entrant.Ready], isCommand: true);

        for (var tenth = 0; tenth < 40; tenth++)
        {
            links[0].Update(TimeSpan.FromSeconds(.1));
            _relay.Pass(TimeSpan.FromSeconds(.1));
        }

        Assert.Equal(seen, string.Join(", ", Seen()));

        RelayLink LinkOf(RelayPeer peer, int seat) => new(seat, 2, (bytes, isReliable) => _relay.SendMatchPacket(peer, bytes, isReliable));
    }

    /// <summary>A game that was out of touch closes its old connection to open a new one.</summary>
    [Theory]
    [InlineData(0, RoomExit.GameClosed)]
    [InlineData(4, RoomExit.LineLost)]
    public void Whoever_hangs_up_has_closed_the_game_unless_the_line_was_silent(int silence, RoomExit told)
    {
        Meet("party");
        Pass(silence);
        _relay.HangUp(_guest);

        Assert.Equal(told, _host.Reports.OfType<PlayerLeft>().Single().Exit);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_member_whose_line_has_died_comes_back_into_the_party_uninvited_once_its_next_match_has_begun(bool hasLeft, bool mayReturn)
    {
        Meet("party");
        if (hasLeft) _relay.Ask(_guest, new LeaveRoom());
        for (var second = 1; second <= 62; second++) Pass(silence: second);
        _relay.Ask(_host, new SetRoomOpen(false));
        _relay.Ask(_host, new LeaveRoom());
        _relay.Ask(_host, new CreateRoom("party", IsVisible: false, IsOpen: true, []));

        var again = _relay.Connect("guest");
        Assert.False(GetsIn());

        _relay.BeginMatch(_host);
        Assert.Equal(mayReturn, GetsIn());

        bool GetsIn()
        {
            _relay.Ask(again, new JoinRoom("party"));
            return again.Reports.Any(report => report is JoinedRoom);
        }
    }

    /// <summary>A silent member must leave the old room, or the leader couldn't make the party's next one.</summary>
    [Fact]
    public void A_party_that_has_set_off_leaves_a_dead_line_behind_which_finds_it_again()
    {
        Meet("party");
        _relay.Ask(_host, new SetRoomOpen(false));
        _relay.Ask(_host, new LeaveRoom());
        Pass(silence: 4);
        Assert.False(CanMakeAnew());

        Pass(silence: 6);
        Assert.True(CanMakeAnew());

        Pass(silence: 0);
        _relay.Ask(_guest, new JoinRoom("party"));
        Assert.Equal(2, _guest.Reports.OfType<JoinedRoom>().Last().Room.Players.Count);

        bool CanMakeAnew()
        {
            _relay.Ask(_host, new CreateRoom("party", IsVisible: false, IsOpen: true, []) { Guests = ["guest"] });
            return _host.Reports.Last() is JoinedRoom;
        }
    }

    void Meet(string? party)
    {
        _relay.Ask(_host, new CreateRoom(party, IsVisible: true, IsOpen: true, []) { Guests = ["guest"] });
        var name = _host.Reports.OfType<JoinedRoom>().Single().Room.Name;
        _relay.Ask(_guest, new JoinRoom(name));
    }

    void Pass(int silence)
    {
        ((FakeLine)_guest.Line).Silence = TimeSpan.FromSeconds(silence);
        _relay.Pass(TimeSpan.FromSeconds(1));
    }

    IEnumerable<string> Seen() => _host.Reports.Select(report => report switch
    {
        PlayerPropertiesChanged { Player.IsSilent: var isSilent } => isSilent ? "silent" : "back",
        PlayerLeft => "gone",
        _ => "",
    }).Where(word => word != "");
}
