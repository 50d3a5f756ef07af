using System.Numerics;
using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// The entities of a frame and where their components lie, all inside the frame's heap.
///
/// Entities come in pages of 64, so that one word says which of them carry a component and a filter is an AND.
/// Every component is a heap block of its own and stays where it is for as long as it lives.
sealed unsafe class EntityStore
{
    public const int PageSize = 64;
    const int MaxPages = 256;

    struct Index
    {
        public int LastVersion;
        public int PageCount;
        public fixed int Pages[MaxPages];
    }

    /// Followed in memory by one `Column` for each component type.
    struct Page
    {
        public ulong Taken;
        public fixed int Versions[PageSize];
    }

    struct Column
    {
        public ulong Carriers;

        /// Offset of the 64 component offsets, allocated with the first component.
        public int Slots;
    }

    readonly FrameHeap _heap;
    readonly int _indexOffset, _componentTypes;

    public EntityStore(FrameHeap heap, int componentTypes)
    {
        _heap = heap;
        _componentTypes = componentTypes;
        _indexOffset = heap.Allocate(sizeof(Index));
    }

    public int PageCount => Contents->PageCount;
    public int LastVersion => Contents->LastVersion;

    /// Takes the lowest free index.
    public EntityRef Create()
    {
        int page = 0;
        while (page < PageCount && PageAt(page)->Taken == ulong.MaxValue) page++;
        if (page == MaxPages)
            throw new InvalidOperationException($"A frame holds {MaxPages * PageSize} entities at most. Some rule never destroys its own.");
        if (page == PageCount) Contents->Pages[Contents->PageCount++] = _heap.Allocate(sizeof(Page) + _componentTypes * sizeof(Column));

        int slot = BitOperations.TrailingZeroCount(~PageAt(page)->Taken);
        PageAt(page)->Taken |= 1ul << slot;
        return new EntityRef(page * PageSize + slot, PageAt(page)->Versions[slot] = ++Contents->LastVersion);
    }

    public bool Exists(EntityRef entity) => PageOf(_heap.Start, entity) != null;

    /// The first entity from this index on that carries the three types, or any if they are negative, and is no newer than that.
    public EntityRef Next(int index, int first, int second, int third, int newest)
    {
        var start = _heap.Start;
        var contents = (Index*)(start + _indexOffset);
        for (; index >> 6 < contents->PageCount; index = (index | 63) + 1)
        {
            var page = (Page*)(start + contents->Pages[index >> 6]);
            var columns = (Column*)(page + 1);
            ulong matches = first < 0 ? page->Taken : columns[first].Carriers & columns[second].Carriers & columns[third].Carriers;
            for (matches &= ulong.MaxValue << index; matches != 0; matches &= matches - 1)
            {
                int slot = BitOperations.TrailingZeroCount(matches), version = page->Versions[slot];
                if (version != 0 && version <= newest) return new EntityRef(index & ~63 | slot, version);
            }
        }

        return EntityRef.None;
    }

    /// From now on the entity doesn't exist, but its index stays taken until `Release`.
    public void Retire(EntityRef entity) => PageAt(entity.Index >> 6)->Versions[entity.Index & 63] = 0;

    /// Takes `Retire` back.
    public void Reinstate(EntityRef entity) => PageAt(entity.Index >> 6)->Versions[entity.Index & 63] = entity.Version;

    public void Release(EntityRef entity) => PageAt(entity.Index >> 6)->Taken &= ~(1ul << entity.Index);

    public ulong Carriers(int page, int type) => ColumnAt(page, type)->Carriers;

    /// The component's memory, or null if the entity is gone or doesn't carry one.
    public void* Find(EntityRef entity, int type)
    {
        var start = _heap.Start;
        var page = PageOf(start, entity);
        if (page == null) return null;

        var column = (Column*)(page + 1) + type;
        return (column->Carriers >> entity.Index & 1) == 0 ? null : start + ((int*)(start + column->Slots))[entity.Index & 63];
    }

    public void* Attach(EntityRef entity, int type, int size)
    {
        var column = ColumnAt(entity.Index >> 6, type);
        if (column->Slots == 0) column->Slots = _heap.Allocate(PageSize * sizeof(int));
        column->Carriers |= 1ul << entity.Index;
        return _heap.At<byte>(_heap.At<int>(column->Slots)[entity.Index & 63] = _heap.Allocate(size));
    }

    /// Takes a component off its entity. Returns its memory, good until the tick ends, or null if there was none.
    public void* Detach(EntityRef entity, int type)
    {
        var column = ColumnAt(entity.Index >> 6, type);
        if ((column->Carriers >> entity.Index & 1) == 0) return null;

        column->Carriers &= ~(1ul << entity.Index);
        int offset = _heap.At<int>(column->Slots)[entity.Index & 63];
        _heap.Free(offset);
        return _heap.At<byte>(offset);
    }

    /// Null if the entity doesn't exist.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Page* PageOf(byte* start, EntityRef entity)
    {
        var contents = (Index*)(start + _indexOffset);
        if ((uint)(entity.Index >> 6) >= (uint)contents->PageCount || !entity.IsValid) return null;

        var page = (Page*)(start + contents->Pages[entity.Index >> 6]);
        return page->Versions[entity.Index & 63] == entity.Version ? page : null;
    }

    Index* Contents => _heap.At<Index>(_indexOffset);

    Page* PageAt(int page) => _heap.At<Page>(Contents->Pages[page]);

    Column* ColumnAt(int page, int type) => (Column*)(PageAt(page) + 1) + type;
}
