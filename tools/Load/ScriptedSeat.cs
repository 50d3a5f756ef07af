using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Load;

/// <summary>
/// One of the four players of a room. Enters the room through the relay, and then sends the inputs that `PlayedMatch` provides.
/// </summary>
sealed class ScriptedSeat(BareRelayClient relay, WireClient player, string room, string[] guests, bool isMaster)
{
    public const int Seats = RelayProtocol.MaxPlayers;

    const int TicksAhead = 5;

    static readonly CommandCodec Codec = new(CommandSetup.Types);

    readonly Turn[] _turns = new Turn[Seats];
    PlayedMatch? _match;
    TimeSpan _polledAt;
    int _seat, _playedTick, _heardTick, _passedTick;

    /// <summary>When the relay sealed tick 0, estimated from the tick that has arrived with the least delay.</summary>
    TimeSpan _matchStart = TimeSpan.MaxValue;

    public BareRelayClient Relay => relay;

    public WireClient Player => player;

    /// <summary>Whether all four players have entered the room. Stays false for the last one, since only the others are told.</summary>
    public bool IsFull { get; private set; }

    public bool IsPlaying => _heardTick > 0 && relay is { ClosedFor: null, Match.End: null };

    public void Join(PlayedMatch match)
    {
        _match = match;
        if (!isMaster) return;

        relay.Send(new RelayRequest.RaiseEvent((byte)eRelayEventCode.ALL_PLAYERS_READY));
        relay.Send(new RelayRequest.RaiseEvent((byte)eRelayEventCode.BATTLE_START));
    }

    /// <summary>
    /// Sends and receives. Returns how much later a new tick has arrived than the fastest one so far, or null if there is no new tick.
    /// </summary>
    public TimeSpan? Poll(TimeSpan now)
    {
        var elapsed = _polledAt == default ? default : now - _polledAt;
        _polledAt = now;
        if (IsPlaying) Play(relay.Match!, now, elapsed);

        relay.Poll(elapsed);
        while (relay.Reports.TryDequeue(out var report)) Answer(report);
        if (relay.Match is not { } match || match.SealedTick == _heardTick) return null;

        if (_heardTick == 0) Enter(match);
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
            case RelayReport.PlayerEntered { Player.ActorNumber: Seats }:
                IsFull = true;
                break;
            case RelayReport.EventRaised { Code: (byte)eRelayEventCode.BATTLE_START }:
                relay.Match = new RelayLink(_seat, Seats, relay.SendMatchPacket);
                relay.Match.Greet(Seats, _match!.Hash);
                break;
        }
    }

    void Enter(RelayLink match)
    {
        var data = RuntimePlayer.ToByteArray(new RuntimePlayer { PlayerName = $"{room}, {_seat}" });
        match.SendMessage(PlayerData.Encode(data, actorId: 0), isCommand: false);
        foreach (var part in MatchContent.BuiltIn.Assets.HeroMessages(_seat, new HeroLoadout(MatchContent.BuiltIn.HeroIds[0])))
            match.SendMessage(Codec.Encode(part), isCommand: true);
        match.SendMessage(Codec.Encode(new Game_PlayerReady { PlayerIndex = _seat }), isCommand: true);
    }

    void Play(RelayLink match, TimeSpan now, TimeSpan elapsed)
    {
        for (; Frame.TimeOf(_playedTick - TicksAhead) < now - _matchStart; _playedTick++) match.Play(_match!.InputOf(_seat));
        while (_match!.TryTakeOrder(_seat, out var order)) match.SendMessage(order!, isCommand: true);
        while (_match.TryTakeChecksum(_seat, out var checksum)) match.SendChecksum(checksum);
        for (; isMaster && match.TryTake(_passedTick + 1, _turns); _passedTick++) _match.Hear([.. _turns]);
        match.Update(elapsed);
    }
}
