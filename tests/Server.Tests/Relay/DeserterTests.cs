using Gorvash.Economy;

namespace Gorvash.Server.Tests;

/// Who pays for being gone from a match among a host, whose game runs on the server's machine, and two guests.
public sealed class DeserterTests
{
    [Theory]
    [InlineData("guest", RelayRefusal.Silent, "other", true)]
    [InlineData("guest", RelayRefusal.Silent, "host", false)]
    [InlineData("guest", RelayRefusal.SignedInElsewhere, "host", true)]
    [InlineData("host", RelayRefusal.Silent, "host", true)]
    public void A_dead_line_is_held_against_its_player_unless_it_may_be_the_servers(string gone, RelayRefusal reason, string heard, bool pays)
    {
        var relay = new BareRelay();
        var room = new RoomRecord(partyName: null, key: "room") { Members = ["host", "guest", "other"] };
        var deserters = new Deserters(room, new RoomLedger());
        var (peer, witness) = (relay.Connect(gone), relay.Connect(heard + "'s"));
        ((FakeLine)peer.Line).IsLocal = gone == "host";
        ((FakeLine)witness.Line).IsLocal = heard == "host";

        peer.Drop(reason);
        deserters.OnLeft(peer, tick: 100);
        deserters.OnHeard(witness, tick: 159);
        Assert.Empty(room.Deserters);

        deserters.OnHeard(witness, tick: 160);
        Assert.Equal(pays ? [gone] : [], room.Deserters);
    }
}
