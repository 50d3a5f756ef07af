using System.Text;

namespace Gorvash.Lockstep;

/// <summary>Writes or reads values bit by bit, lowest bit first. One `Serialize` method of a record serves both ways.</summary>
public sealed class BitStream
{
    public const int DefaultCapacity = 8192;

    static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    readonly byte[] _buffer;

    BitStream(byte[] buffer, bool isWriting) => (_buffer, IsWriting) = (buffer, isWriting);

    public static BitStream Writer(int capacity = DefaultCapacity) => new(new byte[capacity], isWriting: true);

    public static BitStream Reader(byte[] bytes) => new(bytes, isWriting: false);

    public bool IsWriting { get; }
    public bool IsReading => !IsWriting;
    public int BitPosition { get; private set; }

    /// <summary>The number of bytes written or read so far, including the last one if it is only partly used.</summary>
    public int BytesUsed => (BitPosition + 7) / 8;

    public byte[] ToArray() => _buffer[..BytesUsed];

    public void WriteBits(ulong value, int bits)
    {
        Need(bits);
        for (int i = 0; i < bits; i++, BitPosition++) _buffer[BitPosition >> 3] |= (byte)((value >> i & 1) << (BitPosition & 7));
    }

    public ulong ReadBits(int bits)
    {
        Need(bits);
        ulong value = 0;
        for (int i = 0; i < bits; i++, BitPosition++) value |= (ulong)(_buffer[BitPosition >> 3] >> (BitPosition & 7) & 1) << i;
        return value;
    }

    /// <summary>Throws a `WireException` if there are more bytes after the record that was read.</summary>
    public void ExpectEnd()
    {
        if (BytesUsed != _buffer.Length) throw new WireException($"The data is {_buffer.Length - BytesUsed} bytes too long.");
    }

    public void Serialize(ref bool value) => value = Pass(value ? 1u : 0u, 1) != 0;
    public void Serialize(ref byte value) => value = (byte)Pass(value, 8);
    public void Serialize(ref int value) => value = (int)Pass((uint)value, 32);
    public void Serialize(ref long value) => value = (long)Pass((ulong)value, 64);
    public void Serialize(ref FP value) => value = Pass(value);
    public void Serialize(ref FPVector2 value) => value = new FPVector2(Pass(value.X), Pass(value.Y));
    public void Serialize(ref FPVector3 value) => value = new FPVector3(Pass(value.X), Pass(value.Y), Pass(value.Z));

    /// <summary>Writes or reads an array or null. The first bit is 1 if there is an array.</summary>
    public void Serialize(ref byte[]? value) => value = Pass(value != null ? 1u : 0u, 1) != 0 ? Pass(value) : null;

    /// <summary>Writes or reads a text or null. The first bit is 1 for null, unlike that of an array.</summary>
    public void Serialize(ref string? value)
    {
        if (Pass(value == null ? 1u : 0u, 1) != 0)
        {
            value = null;
            return;
        }

        try
        {
            value = Utf8.GetString(Pass(IsWriting ? Encoding.UTF8.GetBytes(value!) : null));
        }
        catch (DecoderFallbackException failure)
        {
            throw new WireException("A text is not valid UTF-8.", failure);
        }
    }

    FP Pass(FP value) => FP.FromRaw((long)Pass((ulong)value.Raw, 64));

    byte[] Pass(byte[]? bytes)
    {
        if (IsWriting && bytes!.Length > ushort.MaxValue) throw new WireException($"{bytes.Length} bytes are more than a field can carry.");

        int length = (int)Pass((uint)(bytes?.Length ?? 0), 16);
        Need(length * 8);
        if (IsReading) bytes = new byte[length];
        foreach (ref byte one in bytes.AsSpan()) Serialize(ref one);
        return bytes!;
    }

    /// <summary>When writing, writes the value and returns it. When reading, ignores the value and returns the one that was read.</summary>
    ulong Pass(ulong value, int bits)
    {
        if (IsReading) return ReadBits(bits);
        WriteBits(value, bits);
        return value;
    }

    void Need(int bits)
    {
        if (BitPosition + bits > _buffer.Length * 8L)
            throw new WireException(
                IsWriting ? $"The data doesn't fit into {_buffer.Length} bytes." : $"The data is cut short after {_buffer.Length} bytes.");
    }
}

/// <summary>Received bytes are malformed. The reader logs this and drops them.</summary>
public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause);
