using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// Room for query results, handed out in order and taken back all at once when the next tick starts.
sealed class ScratchMemory
{
    byte[] chunk = new byte[256 << 10];
    int used;

    public Span<T> Take<T>(int count) where T : unmanaged
    {
        int size = count * Unsafe.SizeOf<T>();
        if (size > chunk.Length - used)
        {
            // Spans handed out so far keep the old chunk alive.
            chunk = new byte[Math.Max(chunk.Length * 2, size + 8)];
            used = 0;
        }

        var bytes = chunk.AsSpan(used, size);
        used += (size + 7) & ~7;
        bytes.Clear();
        return MemoryMarshal.Cast<byte, T>(bytes);
    }

    public void Reset() => used = 0;
}
