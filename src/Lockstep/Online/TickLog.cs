namespace Gorvash.Lockstep;

/// <summary>What the relay decided for one seat and one tick. The message itself travels apart.</summary>
readonly record struct SealedTurn(bool IsPresent, bool HasMessage, uint Input);

/// <summary>The sealed ticks of a match, starting with tick 1: all of them, or only the newest if `kept` is set.</summary>
sealed class TickLog(int seats, int? kept = null)
{
    /// <summary>With more, the largest packet of ticks would not fit into one datagram.</summary>
    public const int MaxSeats = 4;

    SealedTurn[] _turns = new SealedTurn[(kept ?? 1024) * seats];

    public int Seats => seats;
    public int Newest { get; private set; }

    public ReadOnlySpan<SealedTurn> this[int tick] => _turns.AsSpan(Offset(tick), seats);

    public void Add(ReadOnlySpan<SealedTurn> turns)
    {
        Newest++;
        if (kept is null && Newest * seats == _turns.Length) Array.Resize(ref _turns, 2 * _turns.Length);
        turns.CopyTo(_turns.AsSpan(Offset(Newest)));
    }

    int Offset(int tick) => tick * seats % _turns.Length;
}
