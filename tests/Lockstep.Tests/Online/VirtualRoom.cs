/*
 * Runs an online match in one thread and in virtual time. Both directions of each client's line go
 * through Carry, which puts the delivery into one queue ordered by due time. Run moves the clock:
 * it makes the deliveries that are due, updates the sealer, then lets the clients draw. Packets up
 * reach the sealer on delivery, while packets down wait in the client's own queue until it draws.
 * Delay and loss come from one seeded generator shared by the room, so the same calls give the
 * same dice.
 */
namespace Gorvash.Lockstep.Tests;

/// <summary>
/// The connection between a client and the relay. Each direction takes half the round trip, and has
/// this jitter, loss and duplication.
/// </summary>
sealed record Line(int RoundTripMs = 2, int JitterMs = 0, int LossPercent = 0, int DuplicatePercent = 0);

/// <summary>A relay and its clients in virtual time, a millisecond at a step.</summary>
sealed class VirtualRoom : IDisposable
{
    /// <summary>IPv4, UDP and the transport's own.</summary>
    const int HeaderBytes = 29;

    /// <summary>
    /// Order breaks ties: PriorityQueue promises nothing about equal priorities, and packets due in
    /// the same millisecond must arrive as they were sent.
    /// </summary>
    readonly PriorityQueue<Action, (int Time, long Order)> _underWay = new();
    readonly Random _dice = new(7);
    long _order;

    public VirtualRoom(int seats, Line line, Func<int, ulong>? hashOf = null, SealedRecord? record = null)
    {
        // The sealer takes each client's SendDown, so the clients are made first, and their
        // sessions only start in Join once the sealer is there.
        Clients = [.. Enumerable.Range(0, seats).Select(seat => new Client(this, seat, line))];
        Sealer = new TickSealer(Clients.Select(client => (client.Seat + 11, (PacketSender)client.SendDown)), readyCommand: 1)
        {
            Record = record,
        };
        foreach (var client in Clients) client.Join(seats, hashOf?.Invoke(client.Seat) ?? 0);
    }

    public Toy Toy { get; } = new();
    public TickSealer Sealer { get; }
    public Client[] Clients { get; }
    public int Now { get; private set; }
    public bool IsRelayFrozen { get; set; }

    public void Run(int milliseconds)
    {
        // What the sealer or a client sends in this millisecond is carried in the next one at the
        // earliest, because the deliveries come first.
        for (int end = Now + milliseconds; Now < end; Now++)
        {
            while (_underWay.TryPeek(out _, out var at) && at.Time <= Now) _underWay.Dequeue()();
            // A frozen relay still receives packets, it only stops being updated.
            if (!IsRelayFrozen) Sealer.Update(TimeSpan.FromMilliseconds(1));
            foreach (var client in Clients) client.Draw();
        }
    }

    public void Dispose()
    {
        foreach (var client in Clients) client.Session.Dispose();
        Toy.Dispose();
    }

    public sealed class Client(VirtualRoom room, int seat, Line line)
    {
        readonly Queue<(byte[] Bytes, bool IsReliable)> _arrived = new();
        /// <summary>
        /// The latest arrival of a reliable packet, with 0 for up and 1 for down.
        /// </summary>
        readonly int[] _lastReliable = new int[2];
        int _drawnAt;

        public int Seat => seat;
        public OnlineSession Session { get; private set; } = null!;
        public Rules Rules { get; } = new();
        public List<string> Heard { get; } = [];
        public bool IsFrozen { get; set; }
        /// <summary>
        /// Until this time unreliable packets are dropped when sent, and reliable ones are held
        /// back.
        /// </summary>
        public int CutUntil { get; set; }

        /// <summary>Bytes up and down.</summary>
        public long[] Traffic { get; } = new long[2];

        /// <summary>Pictures in which the match stood still because prediction had reached its bound.</summary>
        public int Stalls { get; private set; }

        public void Join(int seats, ulong hash)
        {
            Session = new OnlineSession(new FrameContext(Rules, seats), seat, seats, hash, SendUp)
            {
                RoundTrip = () => TimeSpan.FromMilliseconds(line.RoundTripMs),
            };
            // The input depends on the clock and the seat alone. For seat 0 at 1000 ms it is 11 <<
            // 16 | 1 << 24. The first part stays below 180, so it fits in 8 bits and never reaches
            // bit 24.
            Session.PollInput = _ => (uint)((room.Now / (90 + seat) % 180) << 16 | (room.Now / 1000 % 2) << 24);
            Session.TickVerified += frame =>
            {
                for (int slot = 0; slot < seats; slot++)
                    if (frame.CommandOf(slot) is Say { Text: { } text }) Heard.Add(text);
            };
        }

        /// <summary>
        /// The packet is copied because a span cannot be kept until the delivery.
        /// </summary>
        public void SendUp(ReadOnlySpan<byte> packet, bool isReliable) =>
            Carry(0, packet.ToArray(), isReliable, bytes => room.Sealer.Receive(seat, bytes, isReliable));

        public void SendDown(ReadOnlySpan<byte> packet, bool isReliable) =>
            Carry(1, packet.ToArray(), isReliable, bytes => _arrived.Enqueue((bytes, isReliable)));

        public void Draw()
        {
            // A picture comes every 17 ms, about 60 a second. After a freeze the next one takes in
            // the whole backlog and passes the whole missed time to Update.
            if (IsFrozen || room.Now - _drawnAt < 17) return;

            while (_arrived.TryDequeue(out var packet)) Session.Receive(packet.Bytes, packet.IsReliable);
            Session.Update(TimeSpan.FromMilliseconds(room.Now - _drawnAt));
            _drawnAt = room.Now;
            if (Session.Predicted.Number - Session.Verified.Number >= Lockstep.Session.MaxPrediction) Stalls++;
        }

        void Carry(int way, byte[] bytes, bool isReliable, Action<byte[]> deliver)
        {
            // Counted on sending, so lost packets are included and duplicates are not.
            Traffic[way] += bytes.Length + HeaderBytes;
            int at = room.Now + line.RoundTripMs / 2 + room._dice.Next(line.JitterMs + 1);
            if (isReliable)
            {
                // A reliable packet is never lost: each loss only delays it by two round trips.
                // LossPercent must stay below 100, or this loop would not end.
                for (at = Math.Max(at, CutUntil); Happens(line.LossPercent);) at += 2 * line.RoundTripMs;
                // A reliable packet may not overtake an earlier one, so a late packet holds back
                // those behind it.
                at = _lastReliable[way] = Math.Max(at, _lastReliable[way]);
            }
            else if (room.Now < CutUntil || Happens(line.LossPercent)) return;
            else if (Happens(line.DuplicatePercent)) room._underWay.Enqueue(() => deliver(bytes), (at + 40, room._order++));

            room._underWay.Enqueue(() => deliver(bytes), (at, room._order++));
        }

        bool Happens(int percent) => room._dice.Next(100) < percent;
    }

    /// <summary>Folds everything that the players do into one number.</summary>
    public sealed class Rules : Ruleset
    {
        public Action<Frame>? Fault { get; set; }
        public Action<Frame, PlayerRef, uint>? Applied { get; set; }

        public override IEnumerable<Type> Components => [];
        public override Type Globals => typeof(long);
        public override IEnumerable<Type> Commands => [typeof(Say)];

        /// <summary>
        /// The lambda reads Fault at each tick, so a test can set it after the systems were made.
        /// </summary>
        public override IEnumerable<SystemBase> CreateSystems() => [new PresenceSystem(), new EachTick(frame => Fault?.Invoke(frame))];

        public override void ApplyInput(Frame frame, PlayerRef player, uint input)
        {
            // The factor makes the order count. A total of 2, input 5 and the text "hey" give 2 *
            // 31 + 5 + 3 = 70.
            frame.Globals<long>() = frame.Globals<long>() * 31 + input + ((frame.CommandOf(player) as Say)?.Text?.Length ?? 0);
            Applied?.Invoke(frame, player, input);
        }
    }
}
