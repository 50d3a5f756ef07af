using System.Numerics;
using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// <summary>
/// The entities of a frame, and where their components are. All of this data is in the frame's heap.
///
/// Entities are grouped into pages of 64, so that one word per component type says which of them have it, and a filter is a bitwise
/// AND. Every component has a heap block of its own, and doesn't move as long as it exists.
/// </summary>
sealed unsafe class EntityStore
{
    public const int PageSize = 64;
    const int MaxPages = 256;

    /// <summary>Number of lanes. Every sixteenth index belongs to the same lane; `CreateInLaneOf` says what lanes are for.</summary>
    const int Lanes = 16;
    const ulong FirstLane = 0x0001_0001_0001_0001;

    struct Index
    {
        public int LastBirth;
        public int PageCount;
        public fixed int Pages[MaxPages];
    }

    /// <summary>Followed in memory by one `Column` for each component type.</summary>
    struct Page
    {
        public ulong Taken;

        /// <summary>How often each index has been used, which is the version of its entity. Negative once that entity is gone.</summary>
        public fixed int Versions[PageSize];

        /// <summary>The number of the entity at each index, counting all entities that were created in the match, from 1.</summary>
        public fixed int Births[PageSize];
    }

    struct Column
    {
        public ulong Carriers;

        /// <summary>Offset of the 64 component offsets, allocated with the first component.</summary>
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
    public int LastBirth => Contents->LastBirth;

    /// <summary>Creates an entity with the lowest free index.</summary>
    public EntityRef Create()
    {
        int page = 0;
        while (page < PageCount && PageAt(page)->Taken == ulong.MaxValue) page++;
        if (page == MaxPages)
            throw new InvalidOperationException($"A frame holds {MaxPages * PageSize} entities at most. Some rule never destroys its own.");
        if (page == PageCount) Contents->Pages[Contents->PageCount++] = _heap.Allocate(sizeof(Page) + _componentTypes * sizeof(Column));

        return Take(page, free: ~PageAt(page)->Taken);
    }

    /// <summary>
    /// Creates an entity with a free index in the lane of another entity, or with any index if the lane is full. It searches from
    /// the last page down, where `Create` seldom takes indices. So the new index hardly depends on entities in other lanes.
    /// </summary>
    public EntityRef CreateInLaneOf(EntityRef other)
    {
        for (int page = PageCount - 1; page >= 0; page--)
        {
            ulong free = ~PageAt(page)->Taken & FirstLane << other.Index % Lanes;
            if (free != 0) return Take(page, free);
        }

        return Create();
    }

    public int BirthOf(EntityRef entity) => PageAt(entity.Index >> 6)->Births[entity.Index & 63];

    public bool Exists(EntityRef entity) => PageOf(_heap.Start, entity) != null;

    /// <summary>
    /// Returns the first entity, starting at `index`, that has all three component types and is not newer than number `newest`.
    /// Negative types match every entity.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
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
                if (version > 0 && page->Births[slot] <= newest) return new EntityRef(index & ~63 | slot, version);
            }
        }

        return EntityRef.None;
    }

    /// <summary>Marks the entity as gone. Its index stays taken until `Release`.</summary>
    public void Retire(EntityRef entity) => PageAt(entity.Index >> 6)->Versions[entity.Index & 63] = -entity.Version;

    /// <summary>Undoes `Retire`, so that the entity exists again.</summary>
    public void Reinstate(EntityRef entity) => PageAt(entity.Index >> 6)->Versions[entity.Index & 63] = entity.Version;

    public void Release(EntityRef entity) => PageAt(entity.Index >> 6)->Taken &= ~(1ul << entity.Index);

    public ulong Carriers(int page, int type) => ColumnAt(page, type)->Carriers;

    /// <summary>The component's memory, or null if the entity is gone or doesn't carry one.</summary>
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

    /// <summary>Takes a component off its entity. Returns its memory, good until the tick ends, or null if there was none.</summary>
    public void* Detach(EntityRef entity, int type)
    {
        var column = ColumnAt(entity.Index >> 6, type);
        if ((column->Carriers >> entity.Index & 1) == 0) return null;

        column->Carriers &= ~(1ul << entity.Index);
        int offset = _heap.At<int>(column->Slots)[entity.Index & 63];
        _heap.Free(offset);
        return _heap.At<byte>(offset);
    }

    EntityRef Take(int pageNumber, ulong free)
    {
        var page = PageAt(pageNumber);
        int slot = BitOperations.TrailingZeroCount(free);
        page->Taken |= 1ul << slot;
        page->Births[slot] = ++Contents->LastBirth;
        page->Versions[slot] = 1 - page->Versions[slot];
        return new EntityRef(pageNumber * PageSize + slot, page->Versions[slot]);
    }

    /// <summary>Null if the entity doesn't exist.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Page* PageOf(byte* start, EntityRef entity)
    {
        var contents = (Index*)(start + _indexOffset);
        if ((uint)(entity.Index >> 6) >= (uint)contents->PageCount || entity.Version <= 0) return null;

        var page = (Page*)(start + contents->Pages[entity.Index >> 6]);
        return page->Versions[entity.Index & 63] == entity.Version ? page : null;
    }

    Index* Contents => _heap.At<Index>(_indexOffset);

    Page* PageAt(int page) => _heap.At<Page>(Contents->Pages[page]);

    Column* ColumnAt(int page, int type) => (Column*)(PageAt(page) + 1) + type;
}
