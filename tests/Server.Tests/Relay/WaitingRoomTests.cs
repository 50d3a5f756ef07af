using Gorvash.Economy;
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
