namespace Gorvash.Lockstep;

/// <summary>What the relay knows of one player in a match.</summary>
sealed class SealerSeat(int number, int actorId, PacketSender send)
{
    /// <summary>Inputs for ticks further ahead are not believed.</summary>
    public const int MaxAhead = 120;

    /// <summary>Ticks that were sent and did not arrive in this time are sent again.</summary>
    static readonly TimeSpan RepeatedAfter = TimeSpan.FromMilliseconds(300L);

    readonly (int Tick, uint Input)[] _inputs = new (int, uint)[MaxAhead + 1];
    uint _lastInput;
    TimeSpan _gainedAt;

    public Allowance Packets = new(perSecond: 120, burst: 120);

    /// <summary>A network that was stuck may deliver all that was sent in a minute at once.</summary>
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

    /// <summary>Those that are not yet compared, oldest first, and how many have come in all.</summary>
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

        // Too late for its own tick, but it is the latest word on where the player wants to go; unless they still have to catch up.
        bool isNews = packet.NewestTick > NewestInputTick && packet.NewestTick <= sealedTick;
        if (isNews && sealedTick - packet.NewestTick < Frame.TicksPerSecond) _lastInput = inputs[packet.Count - 1];
        NewestInputTick = Math.Max(NewestInputTick, packet.NewestTick);
    }

    /// <summary>Where the next packet to somebody who is far behind begins. What is under way is not sent twice.</summary>
    public int NextMissing(TimeSpan now)
    {
        if (Offered < Received || now - _gainedAt > RepeatedAfter) (Offered, _gainedAt) = (Received, now);
        return Offered + 1;
    }

    /// <summary>The hero stands until there is word from its player.</summary>
    public void Rest() => _lastInput = 0;

    public SealedTurn Seal(int tick)
    {
        // Everybody is there on the first tick, so that the rules see those leave who never came, and don't wait for them.
        if (!IsPresent) return new SealedTurn(IsPresent: tick == 1, HasMessage: false, Input: 0);

        if (_inputs[tick % _inputs.Length] is var slot && slot.Tick == tick) _lastInput = slot.Input;
        bool hasMessage = MessagesWaiting > 0;
        if (hasMessage) MessagesWaiting--;
        return new SealedTurn(true, hasMessage, _lastInput);
    }
}
