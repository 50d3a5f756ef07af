/*
 * Sets a real client, the victim, against a bare relay connection that acts as master of its room
 * and breaks the rules of play. The master either stays silent once the room is filled, or begins
 * a match and then greets with a made-up content hash. Both run on one table, and the local Until
 * drives the master by hand while the table moves on, so each wait after the master exists has to
 * go through it. The victim passes when its tick gets beyond 60 without trouble.
 */
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Load;
using Gorvash.Lockstep;
using static Gorvash.Economy.RelayRequest;

namespace Gorvash.Game.Tests.Online;

/// <summary>A player with a modified client creates a room, and cheats those who join it.</summary>
[Collection(nameof(Table))]
public sealed class TrapTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Whoever_meets_a_master_that_never_begins_or_lies_about_the_match_plays_all_the_same(bool begins)
    {
        using var table = new Table();
        var victim = table.Join("victim");
        using var account = new WireClient(table.Server.Running.BaseUrl);
        await account.SignIn();
        var (port, ticket) = await BareRelayClient.TicketOf(account);
        using var master = new BareRelayClient(port, ticket, victim.Client.Resolve<MultiplayerClientService>().GetClientAppVersion());
        Until(() => master.Reports.Count > 0);
        master.Send(new CreateRoom(null, IsVisible: true, IsOpen: true, new() { [RelayProtocol.PARAM_MMR_KEY] = 0 }));
        master.Send(new SetPlayerProperties(new() { [RelayProtocol.PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID] = account.PlayerId }));

        victim.Machine.StartMultiplayer();
        Until(() => victim.Relay.PlayersInRoom.Count == 2);
        master.Send(new RaiseEvent((byte)eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS));
        if (begins) Begin();

        Until(() => victim.Tick > 60 || victim.Client.Trouble is not null);
        Assert.Null(victim.Client.Trouble);
        // Where begins is false no link was ever made, so Match is null, the comparison gives
        // false and equals begins.
        Assert.Equal(begins, master.Match?.End == MatchEnd.OtherContent);

        void Begin()
        {
            master.Send(new SetRoomVisible(false));
            Until(() => victim.State == "Preparing");
            string[] rivals = [victim.Client.User.Id];
            Call("Match/PrepareMatch", new { config = "default", hollowkin = "HERO_DIZ", rivals, bots = 2 });
            Until(() => victim.Matches.CurrentMatch is not null);
            Call("Match/StartMatch", new { friendly = false });
            master.Send(new RaiseEvent((byte)eRelayEventCode.ALL_PLAYERS_READY));
            master.Send(new RaiseEvent((byte)eRelayEventCode.BATTLE_START));
            master.Match = new RelayLink(seat: 0, seats: 2, master.SendMatchPacket);
            // Four players are the two seats and the two bots. The hash 666 is expected to match
            // no real content, which ends the link with OtherContent.
            master.Match.Greet(players: 4, hash: 666);
        }

        void Call(string path, object parameters)
        {
            var call = account.Call(path, parameters);
            // The call is polled and not awaited, so that the master stays alive while the server
            // answers.
            Until(() => call.IsCompleted);
        }

        void Until(Func<bool> condition) => table.Until(() =>
        {
            // Runs on each pass, before the condition is read, so a condition may rely on what the
            // master has just received.
            if (master.IsConnected) master.SendMatchPacket(RelayProtocol.StillHereMark, isReliable: false);
            master.Poll(TimeSpan.FromMilliseconds(2));
            return condition();
        });
    }
}
