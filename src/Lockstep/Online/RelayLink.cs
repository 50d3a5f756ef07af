namespace Gorvash.Lockstep;

/// <summary>
/// The client's side of the connection to a `TickSealer`. It sends inputs and messages and receives sealed
/// ticks, but doesn't run the match.
/// </summary>
public sealed class RelayLink(int seat, int seats, PacketSender send)
{
    public const int ChecksumInterval = Frame.TicksPerSecond;

    /// <summary>The maximum time between two packets. Normally there is one for every second tick.</summary>
    static readonly TimeSpan LongestPause = Frame.TimeOf(3);

    /// <summary>The maximum number of packets in `_early`, which is enough for the longest outage.</summary>
    const int MostEarly = 100;

    /// <summary>Packets that came too early, before the ticks that precede theirs. The key is their first tick.</summary>
    readonly SortedList<int, byte[]> _early = [];

    readonly uint[] _inputs = new uint[InputPacket.MaxCount];
    readonly Queue<Turn>[] _messages = [.. Enumerable.Range(0, seats).Select(_ => new Queue<Turn>())];
    int _newestTick, _sentTick;
    TimeSpan _sincePacket;

    public bool HasStarted { get; private set; }

    /// <summary>Set once the relay has ended the match for this seat.</summary>
    public MatchEnd? End { get; private set; }

    /// <summary>The newest sealed tick that was heard of. Some before it may still be missing.</summary>
    public int SealedTick { get; private set; }

    /// <summary>The tick up to which all sealed ticks have been received.</summary>
    public int ReceivedTick => Log.Newest;

    /// <summary>
    /// Whether this client's player is the only one left. The relay then waits for the client, so
    /// there is no clock to keep up with.
    /// </summary>
    public bool IsAlone { get; private set; } = seats == 1;

    /// <summary>Raised when a packet reports by how many ticks the client's newest input arrived early.</summary>
    public event Action<int>? SlackReported;

    TickLog Log { get; } = new(seats);

    /// <summary>
    /// Tells the relay that this client has set up the match. `players` includes the bots. The relay starts when all clients have
    /// done so, and refuses those whose hash differs from the match's.
    /// </summary>
    public void Greet(int players, ulong hash) => MatchMessage.OfHash(MatchMessageKind.Hello, players, hash).SendTo(send);

    public void SendMessage(byte[] message, bool isCommand) =>
        new MatchMessage(isCommand ? MatchMessageKind.Command : MatchMessageKind.PlayerData, seat, message).SendTo(send);

    public void SendChecksum(ulong checksum) => MatchMessage.OfHash(MatchMessageKind.Checksum, seat, checksum).SendTo(send);

    /// <summary>Adds the input for the next tick.</summary>
    public void Play(uint input)
    {
        _inputs.AsSpan(1).CopyTo(_inputs);
        _inputs[^1] = input & InputPacket.InputMask;
        _newestTick++;
    }

    /// <summary>
    /// Sends the latest inputs if a packet is due. That happens even without new inputs, because the packet also reports which
    /// ticks this client still lacks.
    /// </summary>
    public void Update(TimeSpan elapsed)
    {
        _sincePacket += elapsed;
        if (_newestTick - _sentTick < 2 && _sincePacket < LongestPause) return;

        int unsure = IsAlone ? _newestTick - ReceivedTick : _newestTick - _sentTick + 2;
        int count = Math.Min(Math.Clamp(unsure, InputPacket.UsualCount, InputPacket.MaxCount), _newestTick);
        var packet = new InputPacket(_newestTick, ReceivedTick, HasGap: SealedTick > ReceivedTick, count);
        send(packet.Write(_inputs.AsSpan(^count), stackalloc byte[InputPacket.MaxSize]), isReliable: false);
        _sentTick = _newestTick;
        _sincePacket = TimeSpan.Zero;
    }

    /// <summary>Reads a packet from the relay. A reliable one is a message, any other holds ticks.</summary>
    /// <exception cref="WireException"/>
    public void Receive(ReadOnlySpan<byte> bytes, bool isReliable)
    {
        if (isReliable) Receive(MatchMessage.Read(bytes));
        else if (HasStarted) ReceiveTicks(bytes);
    }

    /// <summary>
    /// Fills in the turns of a tick. Returns false if the tick or one of its messages hasn't arrived
    /// yet. Ticks must be taken in order.
    /// </summary>
    public bool TryTake(int tick, Span<Turn> turns)
    {
        if (tick > ReceivedTick) return false;

        var sealedTurns = Log[tick];
        for (int i = 0; i < seats; i++)
        {
            if (sealedTurns[i].HasMessage && _messages[i].Count == 0) return false;
        }

        for (int i = 0; i < seats; i++)
        {
            var (isPresent, hasMessage, input) = sealedTurns[i];
            turns[i] = hasMessage ? _messages[i].Dequeue() with { Input = input } : new Turn(isPresent, input);
        }

        return true;
    }

    void ReceiveTicks(ReadOnlySpan<byte> bytes)
    {
        var packet = TicksPacket.Read(bytes, Log);
        if (packet.FirstTick > ReceivedTick + 1 && _early.Count < MostEarly) _early[packet.FirstTick] = bytes.ToArray();
        for (; _early.Count > 0 && _early.GetKeyAtIndex(0) <= ReceivedTick + 1; _early.RemoveAt(0))
            TicksPacket.Read(_early.GetValueAtIndex(0), Log);

        if (packet.LastTick <= SealedTick) return;

        SealedTick = packet.LastTick;
        SlackReported?.Invoke(packet.Slack);
        if (ReceivedTick == 0) return;

        int present = 0;
        foreach (var turn in Log[ReceivedTick]) present += turn.IsPresent ? 1 : 0;
        IsAlone = present == 1;
    }

    void Receive(MatchMessage message)
    {
        switch (message.Kind)
        {
            case MatchMessageKind.Start when message.Number == seat:
                HasStarted = true;
                break;
            case MatchMessageKind.Command or MatchMessageKind.PlayerData when message.Number < seats:
                _messages[message.Number].Enqueue(new Turn(true, 0, message.Body.ToArray(), message.Kind == MatchMessageKind.Command));
                break;
            case MatchMessageKind.End:
                End = (MatchEnd)message.Number;
                break;
            default:
                throw new WireException($"The relay's message {message.Kind} {message.Number} doesn't fit seat {seat} of {seats}.");
        }
    }
}
