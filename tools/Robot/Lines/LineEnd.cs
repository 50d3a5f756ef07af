using Gorvash.Economy;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>
/// One end of a connection to the relay. It does over a simulated cable what the real transport does over UDP. Reliable packets are
/// repeated until they have arrived, and are received in the order of their channel. Both ends ping each other regularly.
/// </summary>
sealed class LineEnd : IPeerLine
{
    /// <summary>
    /// The same values as in the real transport: the most reliable packets that are under way at once, and sizes in bytes.
    /// </summary>
    const int Window = 64, LargestPart = 1000, PacketHeader = 1, ReliableHeader = 4, AnswerBytes = 16;

    static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(1);

    readonly GameClock _clock;
    readonly Cable _cable;
    readonly bool _isClient;
    readonly Channel[] _channels = [.. Enumerable.Range(0, RelayProtocol.ChannelCount).Select(_ => new Channel())];
    LineEnd _other = null!;
    bool _isOpen;
    TimeSpan _heardAt;

    LineEnd(GameClock clock, Cable cable, bool isClient)
    {
        _clock = clock;
        _cable = cable;
        _isClient = isClient;
    }

    public delegate void Receiver(byte[] bytes, byte channel, bool isReliable);

    public Receiver? Received { get; set; }

    /// <summary>Called when the other end has closed the connection, with the relay's reason if there is one.</summary>
    public Action<RelayRefusal?>? HungUp { get; set; }

    /// <summary>Whether this end is closed. It no longer sends or receives anything.</summary>
    public bool IsOver { get; private set; }

    public bool IsLocal => false;

    /// <summary>
    /// Whether the relay has been restarted since the connection began. It then says so to a client that still uses the connection.
    /// </summary>
    public bool IsForgotten { get; set; }

    public TimeSpan RoundTrip { get; private set; }

    public TimeSpan Silence => _clock.Played - _heardAt;

    public static (LineEnd Client, LineEnd Server) Pair(GameClock clock, Cable cable)
    {
        var (client, server) = (new LineEnd(clock, cable, isClient: true), new LineEnd(clock, cable, isClient: false));
        (client._other, server._other) = (server, client);
        return (client, server);
    }

    /// <summary>Starts to receive packets and to send pings.</summary>
    public void Open()
    {
        _isOpen = true;
        _heardAt = _clock.Played;
        Ping();
    }

    /// <summary>Leaves a time out of `Silence`, because the other end wasn't to blame for it.</summary>
    public void Forgive(TimeSpan silence)
    {
        _heardAt += silence;
        if (_heardAt > _clock.Played) _heardAt = _clock.Played;
    }

    /// <summary>Closes this end without telling the other one.</summary>
    public void End() => IsOver = true;

    /// <summary>
    /// Closes the connection and tells the other end. The relay's message is sure to arrive. A client's may get lost, since a game that
    /// ends can't wait for that.
    /// </summary>
    public void HangUp(RelayRefusal? reason = null)
    {
        if (IsOver) return;

        IsOver = true;
        if (_isClient) Carry(PacketHeader, Hear);
        else _cable.CarrySurely(isUp: false, () => Hear(_other));

        void Hear(LineEnd other)
        {
            if (other.IsOver) return;

            other.IsOver = true;
            other.HungUp?.Invoke(reason);
        }
    }

    public void Close(RelayRefusal reason) => HangUp(reason);

    public int WaitingOn(byte channel) => _channels[channel].Waiting.Count;

    public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
    {
        if (IsOver) return;

        var packet = bytes.ToArray();
        if (!isReliable)
        {
            Carry(packet.Length + PacketHeader, other => other.Received?.Invoke(packet, channel, isReliable: false));
            return;
        }

        // A long message is sent in parts, and is received when its last part arrives.
        var parts = Math.Max(1, (packet.Length + LargestPart - 1) / LargestPart);
        if (parts > RelayProtocol.MaxFragments) return;

        for (var part = 1; part < parts; part++) _channels[channel].Waiting.Enqueue((null, LargestPart));
        _channels[channel].Waiting.Enqueue((packet, packet.Length - (parts - 1) * LargestPart));
        SendWaiting(channel);
    }

    void SendWaiting(byte channel)
    {
        var own = _channels[channel];
        while (own.Underway.Count < Window && own.Waiting.TryDequeue(out var packet))
        {
            own.Underway.Add(own.Sent);
            Try(channel, own.Sent++, packet.Message, packet.Size);
        }
    }

    void Try(byte channel, int number, byte[]? message, int size)
    {
        if (IsOver || !_channels[channel].Underway.Contains(number)) return;

        Carry(size + ReliableHeader, other => other.Take(channel, number, message));
        _clock.After(TimeSpan.FromMilliseconds(25) + RoundTrip * 2.1, () => Try(channel, number, message, size));
    }

    void Take(byte channel, int number, byte[]? message)
    {
        Carry(AnswerBytes, other =>
        {
            other._channels[channel].Underway.Remove(number);
            other.SendWaiting(channel);
        });

        var own = _channels[channel];
        if (number >= own.Taken) own.Early[number] = message;
        while (!IsOver && own.Early.Remove(own.Taken, out var next))
        {
            own.Taken++;
            if (next is not null) Received?.Invoke(next, channel, isReliable: true);
        }
    }

    void Ping()
    {
        if (IsOver) return;

        var sentAt = _clock.Played;
        Carry(PacketHeader + 2, other => other.Carry(PacketHeader + 10, self => self.Measure(_clock.Played - sentAt)));
        _clock.After(PingInterval, Ping);
    }

    void Measure(TimeSpan roundTrip) => RoundTrip = RoundTrip == TimeSpan.Zero ? roundTrip : (RoundTrip * 3 + roundTrip) / 4;

    void Carry(int bytes, Action<LineEnd> arrive) => _cable.Carry(bytes, _isClient, () =>
    {
        if (_other.IsForgotten) _cable.Carry(PacketHeader, isUp: false, BeForgotten);
        if (_other.IsOver || !_other._isOpen) return;

        _other._heardAt = _clock.Played;
        arrive(_other);
    });

    void BeForgotten()
    {
        if (IsOver) return;

        IsOver = true;
        HungUp?.Invoke(null);
    }

    sealed class Channel
    {
        public Queue<(byte[]? Message, int Size)> Waiting { get; } = new();
        public HashSet<int> Underway { get; } = [];
        public int Sent { get; set; }

        public Dictionary<int, byte[]?> Early { get; } = [];
        public int Taken { get; set; }
    }
}
