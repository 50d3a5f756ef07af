using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Load;

/// One of the four players of a room. It finds the others, and then steers about without running the match.
sealed class ScriptedSeat(BareRelayClient relay, string room, string[] guests, bool isMaster, int seed)
{
    const int Seats = RelayProtocol.MaxPlayers, TicksAhead = 5;

    static readonly byte[] Ready = new CommandCodec(CommandSetup.Types).Encode(new Game_PlayerReady());

    readonly Random _dice = new(seed);
    TimeSpan _polledAt;
    int _seat, _playedTick, _heardTick, _checkedTick;
    uint _input;

    /// When tick 0 was sealed, to judge by the packet that came soonest.
    TimeSpan _matchStart = TimeSpan.MaxValue;

    public BareRelayClient Relay => relay;

    public bool IsPlaying => _heardTick > 0 && relay is { ClosedFor: null, Match.End: null };

    /// Returns how much later than the soonest a new tick has come, if one has.
    public TimeSpan? Poll(TimeSpan now)
    {
        var elapsed = _polledAt == default ? default : now - _polledAt;
        _polledAt = now;
        if (IsPlaying) Play(relay.Match!, now, elapsed);

        relay.Poll(elapsed);
        while (relay.Reports.TryDequeue(out var report)) Answer(report);
        if (relay.Match is not { } match || match.SealedTick == _heardTick) return null;

        if (_heardTick == 0) match.SendMessage(Ready, isCommand: true);
        _heardTick = match.SealedTick;
        var start = now - Frame.TimeOf(_heardTick);
        if (start < _matchStart) _matchStart = start;
        return start - _matchStart;
    }

    void Answer(RelayReport report)
    {
        switch (report)
        {
            case RelayReport.ConnectedToMaster when isMaster:
                relay.Send(new RelayRequest.CreateRoom(room, IsVisible: false, IsOpen: true, []) { Guests = guests });
                break;
            case RelayReport.ConnectedToMaster or RelayReport.JoinRoomFailed:
                relay.Send(new RelayRequest.JoinRoom(room));
                break;
            case RelayReport.JoinedRoom joined:
                _seat = joined.ActorNumber - 1;
                break;
            case RelayReport.PlayerEntered { Player.ActorNumber: Seats } when isMaster:
                relay.Send(new RelayRequest.RaiseEvent((byte)eRelayEventCode.BATTLE_START));
                break;
            case RelayReport.EventRaised:
                relay.Match = new RelayLink(_seat, Seats, relay.SendMatchPacket);
                relay.Match.Greet(Seats, hash: 0);
                break;
        }
    }

    void Play(RelayLink match, TimeSpan now, TimeSpan elapsed)
    {
        for (; Frame.TimeOf(_playedTick - TicksAhead) < now - _matchStart; _playedTick++)
        {
            // A new direction six times a second, which is more than a player's hand does.
            if (_dice.Next(10) == 0) _input = (uint)_dice.Next(181) << 16;
            match.Play(_input);
        }

        for (; _checkedTick + RelayLink.ChecksumInterval <= match.ReceivedTick; _checkedTick += RelayLink.ChecksumInterval)
            match.SendChecksum(0);
        match.Update(elapsed);
    }
}
