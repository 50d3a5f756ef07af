using Gorvash.Economy;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// For whom a room waits that looks for players, and for whom not.
public sealed class WaitingRoomTests
{
    readonly BareRelay _relay = new();

    [Theory]
    [InlineData("nobody comes", 9, true)]
    [InlineData("nobody comes", 11, false)]
    [InlineData("another friend comes", 9, true)]
    [InlineData("a stranger comes", 2, false)]
    [InlineData("somebody has waited enough", 2, false)]
    [InlineData("the friend goes", 2, false)]
    public void A_friend_who_has_the_game_open_is_awaited_for_ten_seconds_unless(string what, double seconds, bool isAwaited)
    {
        var friend = _relay.Connect("friend", RelayService.Chat);
        var ann = Open("ann", rating: 0, "friend", "bob");
        Pass(1, ann);
        Assert.Equal(["friend"], AwaitedBy(ann));

        var other = what switch
        {
            "another friend comes" => Search("bob"),
            "a stranger comes" => Search("eve"),
            _ => ann,
        };
        if (what == "somebody has waited enough") _relay.Ask(ann, new AwaitNobody());
        if (what == "the friend goes") _relay.HangUp(friend);
        Pass(seconds - 1, ann, other);

        Assert.Equal(isAwaited, AwaitedBy(ann) is [_]);
    }

    [Fact]
    public void A_friend_who_comes_late_finds_the_room_whatever_its_rating_and_a_stranger_would_only_wait_there()
    {
        _relay.Connect("friend", RelayService.Chat);
        var ann = Open("ann", rating: 5000, "friend");
        Pass(4, ann);

        Assert.False(IsIn(Search("eve")));
        Assert.True(IsIn(Search("friend", "C0 BETWEEN 0 AND 100")));

        // Who has only changed the hero is still awaited.
        Assert.True(IsIn(Search("friend")));
    }

    /// Or a player with an idle friend would wait before every match.
    [Fact]
    public void Nobody_is_awaited_again_by_whom_they_let_play_without_them_until_they_play_too()
    {
        _relay.Connect("friend", RelayService.Chat);
        Assert.Equal([true, false], [PlaysAfterWaiting(), PlaysAfterWaiting()]);

        _relay.HangUp(_relay.Connect("friend"));
        Assert.True(PlaysAfterWaiting());

        bool PlaysAfterWaiting()
        {
            var ann = Open("ann", rating: 0, "friend");
            Pass(1, ann);
            var hasWaited = AwaitedBy(ann) is [_];
            _relay.Ask(ann, new SetRoomVisible(false));
            _relay.HangUp(ann);
            return hasWaited;
        }
    }

    [Fact]
    public void Whose_game_hangs_is_shown_out_and_the_next_becomes_master()
    {
        var ghost = Open("ghost", rating: 0);
        var guest = Search("guest");
        Pass(6, guest);

        Assert.Contains(ghost.Reports, report => report is LeftRoom);
        Assert.Contains(guest.Reports, report => report is MasterSwitched);
        Assert.DoesNotContain(guest.Reports, report => report is LeftRoom);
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

    static bool IsIn(RelayPeer peer) => peer.Reports.Exists(report => report is JoinedRoom);

    static IReadOnlyList<string> AwaitedBy(RelayPeer peer) => peer.Reports.OfType<FriendsAwaited>().LastOrDefault()?.Nicks ?? [];

    RelayPeer Open(string name, int rating, params string[] friends)
    {
        var peer = _relay.Connect(name, friends: friends);
        _relay.Ask(peer, new CreateRoom(null, IsVisible: true, IsOpen: true, new() { [RelayProtocol.PARAM_MMR_KEY] = rating }));
        return peer;
    }

    RelayPeer Search(string name, string? filter = null)
    {
        var peer = _relay.Connect(name);
        _relay.Ask(peer, new JoinRandomRoom(filter));
        return peer;
    }
}
