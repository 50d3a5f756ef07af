using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>Temporary memory, for instance for the results of queries. All of it is released at once when the next tick starts.</summary>
sealed class ScratchMemory
{
    byte[] _chunk = new byte[256 << 10];
    int _used;

    public Span<T> Take<T>(int count) where T : unmanaged
    {
        int size = count * Unsafe.SizeOf<T>();
        if (size > _chunk.Length - _used)
        {
            // Spans handed out so far keep the old chunk alive.
            _chunk = new byte[Math.Max(_chunk.Length * 2, size + 8)];
            _used = 0;
        }

        var bytes = _chunk.AsSpan(_used, size);
        _used += (size + 7) & ~7;
        bytes.Clear();
        return MemoryMarshal.Cast<byte, T>(bytes);
    }

    public void Reset() => _used = 0;
}
