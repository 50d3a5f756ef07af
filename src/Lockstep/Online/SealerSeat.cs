namespace Gorvash.Lockstep;

/// <summary>What the relay knows of one player in a match.</summary>
sealed class SealerSeat(int number, int actorId, PacketSender send)
{
    /// <summary>How far ahead of the last sealed tick inputs may be, in ticks. Others are ignored.</summary>
    public const int MaxAhead = 120;

    /// <summary>Ticks that were sent and did not arrive in this time are sent again.</summary>
    static readonly TimeSpan RepeatedAfter = TimeSpan.FromMilliseconds(300L);

    readonly (int Tick, uint Input)[] _inputs = new (int, uint)[MaxAhead + 1];
    uint _lastInput;
    TimeSpan _gainedAt;

    public Allowance Packets = new(perSecond: 120, burst: 120);

    /// <summary>
    /// The packets that a client may send beyond `Packets` before it is removed. A network that was stuck may deliver the
    /// packets of a whole minute at once.
    /// </summary>
    public Allowance Excess = new(perSecond: 120, burst: 1200);

    public Allowance Messages = new(perSecond: 20, burst: 60);

    public int Number => number;
    public int ActorId => actorId;
    public PacketSender Send => send;

    /// <summary>The hash of the match that its client has set up.</summary>
    public ulong? Hello { get; set; }
    public MatchEnd? End { get; set; }
    public bool IsPresent => End is null;
    public bool IsReady { get; set; }
    public TimeSpan HeardAt { get; set; }

    /// <summary>The last tick that was sent to fill the client's gap.</summary>
    public int Offered { get; set; }

    public int NewestInputTick { get; private set; }
    public int Slack { get; private set; }

    /// <summary>The client has all ticks up to this one.</summary>
    public int Received { get; private set; }
    public bool HasGap { get; private set; }

    /// <summary>Messages that were passed on and have no tick yet.</summary>
    public int MessagesWaiting { get; set; }
    public int MessageBytes { get; set; }

    /// <summary>The client's checksums that are not compared yet, oldest first.</summary>
    public Queue<ulong> Checksums { get; } = new();
    public int ChecksumsSent { get; set; }

    public void Take(InputPacket packet, ReadOnlySpan<uint> inputs, int sealedTick, TimeSpan now)
    {
        HeardAt = now;
        if (packet.Received > sealedTick) throw new WireException("A client claims a tick that is not sealed yet.");
        if (packet.Received > Received) _gainedAt = now;
        if (packet.Received >= Received) (Received, HasGap) = (packet.Received, packet.HasGap);
        if (packet.Count == 0) return;

        if (packet.NewestTick > NewestInputTick) Slack = packet.NewestTick - sealedTick;
        if (packet.NewestTick > sealedTick + MaxAhead) return;

        for (int i = 0, tick = packet.NewestTick - packet.Count + 1; i < packet.Count; i++, tick++)
        {
            if (tick > sealedTick) _inputs[tick % _inputs.Length] = (tick, inputs[i]);
        }

        // The input is too late for its own tick, but it still shows where the player wants to go now. If it is more than a second
        // late, it doesn't: then the client is still catching up.
        bool isNews = packet.NewestTick > NewestInputTick && packet.NewestTick <= sealedTick;
        if (isNews && sealedTick - packet.NewestTick < Frame.TicksPerSecond) _lastInput = inputs[packet.Count - 1];
        NewestInputTick = Math.Max(NewestInputTick, packet.NewestTick);
    }

    /// <summary>
    /// Returns the first tick of the next packet for a client that is far behind. Ticks that may still arrive are not sent again.
    /// </summary>
    public int NextMissing(TimeSpan now)
    {
        if (Offered < Received || now - _gainedAt > RepeatedAfter) (Offered, _gainedAt) = (Received, now);
        return Offered + 1;
    }

    /// <summary>Makes the hero stand still until the next input of its player arrives.</summary>
    public void Rest() => _lastInput = 0;

    public SealedTurn Seal(int tick)
    {
        // On the first tick every player counts as present. So the rules see that those who never came are
        // leaving, and don't wait for them.
        if (!IsPresent) return new SealedTurn(IsPresent: tick == 1, HasMessage: false, Input: 0);

        if (_inputs[tick % _inputs.Length] is var slot && slot.Tick == tick) _lastInput = slot.Input;
        bool hasMessage = MessagesWaiting > 0;
        if (hasMessage) MessagesWaiting--;
        return new SealedTurn(true, hasMessage, _lastInput);
    }
}
