namespace Gorvash.Lockstep;

/// <summary>Sends the bytes to the other end: reliably and in order, or just once. They are not kept beyond the call.</summary>
public delegate void PacketSender(ReadOnlySpan<byte> packet, bool isReliable);

/// <summary>Packs a packet, lowest bit first. Unlike a `BitStream` it allocates nothing, since a relay writes thousands in a second.</summary>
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

    /// <summary>One bit if nothing has changed; otherwise the button too, which of the three bytes differ, and those bytes.</summary>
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

/// <summary>Throws a `WireException` where the packet ends too early.</summary>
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
