using System.Collections.Concurrent;
using Gorvash.GameData;
using Gorvash.Lockstep;

namespace Gorvash.Load;

/// The real match of one room, beside its connections: the first seat hands over what it hears, and all get their inputs and checksums
/// from here. So a thousand players take no more than the matches that they are in.
sealed class PlayedMatch(int seed, int seats) : IDisposable
{
    static readonly FighterPilot Pilot = new();

    readonly ConcurrentQueue<Turn[]> _heard = [];
    readonly ConcurrentQueue<ulong>[] _checksums = [.. Enumerable.Range(0, seats).Select(_ => new ConcurrentQueue<ulong>())];
    readonly ConcurrentQueue<byte[]>[] _orders = [.. Enumerable.Range(0, seats).Select(_ => new ConcurrentQueue<byte[]>())];
    readonly uint[] _inputs = new uint[seats];
    RefereeMatch _match = null!;

    /// New players without trophies, and no bots.
    public static MatchTerms Terms(int seed, int seats) => new(seed, 0, 0, FillsWithBots: false, [.. Enumerable.Repeat(1, seats)]);

    public ulong Hash { get; private set; }

    public uint InputOf(int seat) => Volatile.Read(ref _inputs[seat]);

    public bool TryTakeOrder(int seat, out byte[]? order) => _orders[seat].TryDequeue(out order);

    public bool TryTakeChecksum(int seat, out ulong checksum) => _checksums[seat].TryDequeue(out checksum);

    public void Hear(Turn[] turns) => _heard.Enqueue(turns);

    public void SetUp()
    {
        var context = Terms(seed, seats).NewContext(MatchContent.BuiltIn);
        Hash = MatchFingerprint.Of(context);
        _match = new RefereeMatch(context, seats, (_, turns) => _heard.TryDequeue(out var heard) && heard.AsSpan().TryCopyTo(turns));
    }

    public void PlayOn()
    {
        var frame = _match.Frame;
        while (_match.Step())
        {
            if (frame.Number % RelayLink.ChecksumInterval == 0)
                foreach (var seat in _checksums) seat.Enqueue(frame.Checksum());

            for (var seat = 0; seat < seats; seat++)
            {
                Volatile.Write(ref _inputs[seat], Pilot.Steer(frame, seat));
                if (Pilot.Order(frame, seat) is { } order) _orders[seat].Enqueue(frame.Context.Commands.Encode(order));
            }
        }
    }

    public void Dispose() => _match.Dispose();
}
