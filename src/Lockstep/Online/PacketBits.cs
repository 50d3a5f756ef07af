namespace Gorvash.Lockstep;

/// <summary>
/// Sends a packet to the other end, either reliably and in order, or once and without a guarantee. The
/// bytes are not used after the call.
/// </summary>
public delegate void PacketSender(ReadOnlySpan<byte> packet, bool isReliable);

/// <summary>
/// Writes a packet bit by bit, lowest bit first. Unlike a `BitStream` it allocates nothing, since a relay writes
/// thousands of packets per second.
/// </summary>
ref struct PacketWriter(Span<byte> buffer)
{
    readonly Span<byte> _buffer = buffer;
    ulong _waiting;
    int _waitingBits, _length;

    public void Write(uint value, int bits)
    {
        _waiting |= (value & (1UL << bits) - 1) << _waitingBits;
        for (_waitingBits += bits; _waitingBits >= 8; _waitingBits -= 8, _waiting >>= 8) _buffer[_length++] = (byte)_waiting;
    }

    public void Write(bool flag) => Write(flag ? 1u : 0u, 1);

    /// <summary>
    /// Writes an input as the difference from the one before. If they are equal, that is one bit. Otherwise it is that bit, the
    /// button, and for each of the three bytes a flag, followed by the byte if it has changed.
    /// </summary>
    public void WriteInput(uint input, uint before)
    {
        uint changes = input ^ before;
        Write(changes != 0);
        if (changes == 0) return;

        Write(input >> 24, 1);
        for (int shift = 0; shift < 24; shift += 8)
        {
            bool differs = (byte)(changes >> shift) != 0;
            Write(differs);
            if (differs) Write(input >> shift, 8);
        }
    }

    public ReadOnlySpan<byte> Finish()
    {
        Write(0, -_waitingBits & 7);
        return _buffer[.._length];
    }
}

/// <summary>Reads what a `PacketWriter` has written. Throws a `WireException` if the packet ends too early.</summary>
ref struct PacketReader(ReadOnlySpan<byte> packet)
{
    ReadOnlySpan<byte> _rest = packet;
    ulong _waiting;
    int _waitingBits;

    public uint Read(int bits)
    {
        for (; _waitingBits < bits; _waitingBits += 8, _rest = _rest[1..])
        {
            if (_rest.IsEmpty) throw new WireException("A packet is cut short.");
            _waiting |= (ulong)_rest[0] << _waitingBits;
        }

        uint value = (uint)(_waiting & (1UL << bits) - 1);
        _waiting >>= bits;
        _waitingBits -= bits;
        return value;
    }

    public bool ReadFlag() => Read(1) != 0;

    public uint ReadInput(uint before)
    {
        if (!ReadFlag()) return before;

        uint input = Read(1) << 24;
        for (int shift = 0; shift < 24; shift += 8) input |= (ReadFlag() ? Read(8) : (byte)(before >> shift)) << shift;
        return input;
    }

    public readonly void ExpectEnd()
    {
        if (!_rest.IsEmpty) throw new WireException($"A packet is {_rest.Length} bytes too long.");
    }
}
