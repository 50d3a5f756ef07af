using System.Collections.Concurrent;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Load;

/// <summary>
/// Runs the match of one room for all of its players. The first seat passes on the turns that it receives from the relay, and all seats get
/// their inputs and checksums from here. So a thousand players cost only as much as their matches, not a simulation for each player.
/// </summary>
sealed class PlayedMatch : IDisposable
{
    static readonly FighterPilot Pilot = new();

    readonly ConcurrentQueue<Turn[]> _heard = [];
    readonly ConcurrentQueue<ulong>[] _checksums;
    readonly ConcurrentQueue<byte[]>[] _orders;
    readonly uint[] _inputs;
    readonly RefereeMatch _match;

    /// <summary>Creates a match of new players without trophies, and without bots.</summary>
    public PlayedMatch(int seed, int seats)
    {
        _checksums = [.. Enumerable.Range(0, seats).Select(_ => new ConcurrentQueue<ulong>())];
        _orders = [.. Enumerable.Range(0, seats).Select(_ => new ConcurrentQueue<byte[]>())];
        _inputs = new uint[seats];

        HeroLoadout[] heroes = [.. Enumerable.Repeat(new HeroLoadout(""), seats)];
        var context = new MatchTerms(seed, StageElo: 0, BotsElo: 0, FillsWithBots: false, heroes).NewContext(MatchContent.BuiltIn);
        Hash = MatchFingerprint.Of(context);
        _match = new RefereeMatch(context, seats, (_, turns) => _heard.TryDequeue(out var heard) && heard.AsSpan().TryCopyTo(turns));
    }

    public ulong Hash { get; }

    public uint InputOf(int seat) => Volatile.Read(ref _inputs[seat]);

    public bool TryTakeOrder(int seat, out byte[]? order) => _orders[seat].TryDequeue(out order);

    public bool TryTakeChecksum(int seat, out ulong checksum) => _checksums[seat].TryDequeue(out checksum);

    public void Hear(Turn[] turns) => _heard.Enqueue(turns);

    public void PlayOn()
    {
        var frame = _match.Frame;
        while (_match.Step())
        {
            if (frame.Number % RelayLink.ChecksumInterval == 0)
                foreach (var seat in _checksums) seat.Enqueue(frame.Checksum());

            for (var seat = 0; seat < _inputs.Length; seat++)
            {
                Volatile.Write(ref _inputs[seat], Pilot.Steer(frame, seat));
                if (Pilot.Order(frame, seat) is { } order) _orders[seat].Enqueue(frame.Context.Commands.Encode(order));
            }
        }
    }

    public void Dispose() => _match.Dispose();
}
