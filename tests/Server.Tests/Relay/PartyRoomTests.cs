using Gorvash.Economy;
using Gorvash.Load;
using static Gorvash.Economy.RelayReport;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Server.Tests;

/// <summary>Tests the relay's rules for party rooms, with clients that also send what the game never would.</summary>
public sealed class PartyRoomTests : RelayTest
{
    const byte Ready = 120, Start = 150, Kick = 180;

    static readonly CreateRoom Den = new("den", IsVisible: true, IsOpen: true, []);
    static readonly JoinRoom Knock = new("den");

    [Fact]
    public async Task A_party_lets_in_only_whom_its_leader_admits_once_and_while_it_is_open()
    {
        var (leader, _) = await Named();
        var (guest, nick) = await Named();
        Found(leader, Den);
        Ask<JoinRoomFailed>(guest, Knock);
        Ask<JoinRandomFailed>(guest, new JoinRandomRoom());

        leader.Relay.Send(new AdmitGuest(nick));
        Ask<RoomPropertiesChanged>(leader, new SetRoomOpen(false));
        Ask<JoinRoomFailed>(guest, Knock);
        Ask<RoomPropertiesChanged>(leader, new SetRoomOpen(true));
        Ask<JoinedRoom>(guest, Knock);
        Assert.Equal(RelayRefusal.NotAllowed, Ask<Refused>(guest, new AdmitGuest("Pal#0001")).Code);

        Leave(guest);
        Ask<JoinRoomFailed>(guest, Knock);
    }

    [Theory]
    [InlineData(180, true)]
    [InlineData(240, false)]
    public void A_place_on_the_list_lasts_as_long_as_an_invitation_and_not_for_ever(int secondsLater, bool isHeld)
    {
        var guests = new GuestList();
        guests.Add("Pal#0001", now: TimeSpan.FromHours(1));
        Assert.Equal(isHeld, guests.Holds("Pal#0001", TimeSpan.FromHours(1) + TimeSpan.FromSeconds(secondsLater)));
    }

    [Fact]
    public async Task An_expelled_member_is_out_and_stays_out_but_nobody_is_expelled_from_a_match()
    {
        var (leader, _) = await Named();
        var (member, nick) = await Named();
        Found(leader, Den with { Guests = [nick] });
        Ask<JoinedRoom>(member, Knock);
        Next<PlayerEntered>(leader);
        var kick = new RaiseEvent(Kick, ReceiverGroup.Others, nick);

        var room = await Server.Dispatcher.Visit(leader.Player.PlayerId, (call, own) => call.Relay.Rooms.LastRoomOf(own.Id)!);
        room.Prepare();
        foreach (var code in (byte[])[Ready, Start])
        {
            Ask<EventRaised>(leader, new RaiseEvent(code));
            Next<EventRaised>(member);
        }

        Ask<Refused>(leader, kick);

        member.Relay.Send(new LeaveMatch());
        Ask<PlayerPropertiesChanged>(member, new SetPlayerProperties(new() { ["is_playing"] = true }));
        Next<PlayerPropertiesChanged>(leader);
        leader.Relay.Send(new AdmitGuest(nick));
        Ask<PlayerLeft>(leader, kick);
        Assert.Equal(nick, Next<EventRaised>(member).Content);
        Next<LeftRoom>(member);
        Next<ConnectedToMaster>(member);
        Ask<JoinRoomFailed>(member, Knock);
    }

    [Fact]
    public async Task The_master_of_a_room_of_strangers_can_expel_nobody()
    {
        var master = (await RoomOf(1))[0];
        var (stranger, nick) = await Named();
        Ask<JoinedRoom>(stranger, new JoinRandomRoom());
        Next<PlayerEntered>(master);
        Ask<Refused>(master, new RaiseEvent(Kick, ReceiverGroup.Others, nick));
    }

    [Fact]
    public async Task Between_two_rooms_of_a_party_nobody_else_can_take_its_name()
    {
        var (leader, thief) = (await Connect(), await Connect());
        Found(leader, Den);
        Ask<RoomPropertiesChanged>(leader, new SetRoomOpen(false));
        Leave(leader);

        Assert.Equal(RelayRefusal.RoomExists, Ask<CreateRoomFailed>(thief, Den).Code);
        Found(leader, Den);
    }

    async Task<(Guest, string Nick)> Named()
    {
        var player = await NewPlayer();
        var nick = (await player.SignIn()).Nick();
        return (await Connect(player), nick);
    }

    void Found(Guest leader, CreateRoom room)
    {
        Ask<CreatedRoom>(leader, room);
        Next<JoinedRoom>(leader);
    }

    void Leave(Guest guest)
    {
        Ask<LeftRoom>(guest, new LeaveRoom());
        Next<ConnectedToMaster>(guest);
    }
}
