using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>
/// All the memory of one frame: one unmanaged block that is filled from the start and never moves.
///
/// Everything in it refers to everything else by offset, and the allocator's own data is in it too. So the bytes in use are the
/// whole state: copying, hashing and saving a frame each take one pass over them. Memory that was never used takes up no RAM.
///
/// A freed block is not used again before the tick ends. If a nested signal destroys an entity, a rule may still have a `ref` to a
/// component of it. Writing to that changes nothing else.
/// </summary>
sealed unsafe class FrameHeap : IDisposable
{
    public const int Capacity = 32 << 20;

    // Blocks are sized in steps of 8 bytes up to 512, and in powers of two from there.
    const int Step = 8, SmallLimit = 512, SmallClasses = SmallLimit / Step, Classes = SmallClasses + 16;

    struct Books
    {
        public int Used;
        public int Resting;
        public fixed int Spare[Classes];
    }

    struct Block
    {
        public int Next;
        public ushort Class;
        public byte Generation;
        public bool IsLive;
    }

    byte* _memory = (byte*)NativeMemory.AlignedAlloc(Capacity, 64);

    public FrameHeap() => *At<Books>(0) = new Books { Used = sizeof(Books) };

    ~FrameHeap() => NativeMemory.AlignedFree(_memory);

    public ReadOnlySpan<byte> InUse => new(_memory, At<Books>(0)->Used);

    /// <summary>Every access goes through here, so that using a disposed frame throws and doesn't crash the process.</summary>
    public byte* Start
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            if (_memory == null) ThrowDisposed();
            return _memory;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T* At<T>(int offset) where T : unmanaged => (T*)(Start + offset);

    /// <summary>Allocates a zeroed block of at least this many bytes, and returns its offset.</summary>
    public int Allocate(int size)
    {
        var books = At<Books>(0);
        int sizeClass = ClassOf(size), offset = books->Spare[sizeClass], room = RoomOf(sizeClass);
        if (offset != 0)
        {
            books->Spare[sizeClass] = BlockOf(offset)->Next;
        }
        else
        {
            offset = books->Used + sizeof(Block);
            if (room > Capacity - offset) throw Full();
            books->Used = offset + room;
            *BlockOf(offset) = new Block { Class = (ushort)sizeClass };
        }

        BlockOf(offset)->IsLive = true;
        Unsafe.InitBlock(_memory + offset, 0, (uint)room);
        return offset;
    }

    public void Free(int offset)
    {
        var block = BlockOf(offset);
        block->IsLive = false;
        block->Generation++;
        block->Next = At<Books>(0)->Resting;
        At<Books>(0)->Resting = offset;
    }

    /// <summary>Makes the blocks that were freed so far available for new allocations.</summary>
    public void Reclaim()
    {
        var books = At<Books>(0);
        while (books->Resting != 0)
        {
            int offset = books->Resting;
            var block = BlockOf(offset);
            books->Resting = block->Next;
            block->Next = books->Spare[block->Class];
            books->Spare[block->Class] = offset;
        }
    }

    public int RoomAt(int offset) => RoomOf(BlockOf(offset)->Class);

    /// <summary>
    /// Returns a handle: the block's offset and generation in 32 bits. The generation shows whether the block was freed since.
    /// </summary>
    public int HandleOf(int offset) => offset / Step | BlockOf(offset)->Generation << 24;

    /// <summary>The offset behind a handle, or 0 if it is empty or its block was freed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public int OffsetOf(int handle)
    {
        int offset = (handle & 0xFFFFFF) * Step;
        if (offset == 0 || offset >= At<Books>(0)->Used) return 0;

        var block = BlockOf(offset);
        return block->IsLive && block->Generation == handle >>> 24 ? offset : 0;
    }

    /// <summary>Replaces the contents of this heap with the used bytes of another one.</summary>
    public void Load(ReadOnlySpan<byte> inUse) => inUse.CopyTo(new Span<byte>(At<byte>(0), Capacity));

    public void Dispose()
    {
        NativeMemory.AlignedFree(_memory);
        _memory = null;
        GC.SuppressFinalize(this);
    }

    Block* BlockOf(int offset) => At<Block>(offset) - 1;

    static int ClassOf(int size) => size switch
    {
        <= SmallLimit => Math.Max(size - 1, 0) / Step,
        <= Capacity => SmallClasses + BitOperations.Log2((uint)(size - 1) / SmallLimit),
        _ => throw Full(),
    };

    static int RoomOf(int sizeClass) => sizeClass < SmallClasses ? (sizeClass + 1) * Step : 2 * SmallLimit << (sizeClass - SmallClasses);

    static void ThrowDisposed() => throw new ObjectDisposedException("Frame", "The frame's match is over. Let go of it.");

    static InvalidOperationException Full() =>
        new($"The frame's {Capacity >> 20} MB are used up. Some rule allocates without freeing: look at Frame.Dump().");
}
