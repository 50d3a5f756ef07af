using Gorvash.Economy;
using Gorvash.Lockstep;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// <summary>Tests who is charged for leaving a match of three: a host, whose game runs on the server's machine, and two guests.</summary>
public sealed class DeserterTests
{
    [Theory]
    [InlineData("guest", RelayRefusal.Silent, "other", true)]
    [InlineData("guest", RelayRefusal.Silent, "host", false)]
    [InlineData("guest", RelayRefusal.SignedInElsewhere, "host", true)]
    [InlineData("host", RelayRefusal.Silent, "host", true)]
    public void A_dead_line_is_held_against_its_player_unless_it_may_be_the_servers(
        string gone, RelayRefusal reason, string heard, bool pays)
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

    [Fact]
    public void Who_is_voted_out_for_a_wrong_checksum_has_walked_out()
    {
        var relay = new BareRelay();
        string[] names = ["host", "guest", "other"];
        var peers = Array.ConvertAll(names, name => relay.Connect(name));
        relay.Ask(peers[0], new CreateRoom(null, IsVisible: true, IsOpen: true, []));
        foreach (var guest in peers[1..]) relay.Ask(guest, new JoinRandomRoom(null));
        relay.BeginMatch(peers[0]);
        var links = peers.Select((peer, seat) =>
            new RelayLink(seat, 3, (packet, isReliable) => relay.SendMatchPacket(peer, packet, isReliable))).ToArray();
        foreach (var link in links) link.Greet(3, hash: 0);

        Pass(seconds: 2);
        foreach (var (seat, link) in links.Index()) link.SendChecksum(seat == 1 ? 666u : 1u);
        Pass(seconds: 2);

        Assert.Equal(["guest"], relay.Ledger.LastRoomOf("host")!.Deserters);

        void Pass(double seconds)
        {
            for (var left = seconds; left > 0; left -= .1)
            {
                relay.Pass(TimeSpan.FromSeconds(.1));
                foreach (var link in links) link.Update(TimeSpan.FromSeconds(.1));
            }
        }
    }
}
