/*
 * Answers overlap and line queries against the map's static colliders and the frame's entities.
 * Each query wraps its shape in a probe and passes it to Collect with an upright box around it;
 * the static grid and the collider index use that box to discard distant colliders before the
 * probe makes the exact test. Hits gather in one buffer shared by all queries, and Keep copies
 * them out. Which statics are off is stored in the frame, not in the grid, so it is checked for
 * each static that a probe meets.
 */
using System.Numerics;

namespace Gorvash.Lockstep;

/// <summary>Queries on a frame's colliders in their current state. The results are valid until the tick ends.</summary>
public sealed class PhysicsScene
{
    readonly Frame _frame;
    readonly StaticGrid _statics;
    readonly ColliderIndex _colliders;
    Hit[] _found = new Hit[256];
    int _foundCount;

    internal PhysicsScene(Frame frame)
    {
        _frame = frame;
        Layers = frame.Context.Rules.Layers;
        _statics = frame.Context.Cache(static context => new StaticGrid(context.Map.StaticColliders, context.Rules.Layers));
        _colliders = new ColliderIndex(Layers);
    }

    public LayerTable Layers { get; }

    /// <summary>
    /// Returns everything that a shape overlaps: first the static colliders in the map's order, then the entities
    /// in the order of their indices.
    /// </summary>
    public Span<Hit> Overlap(FPVector2 position, FP rotation, scoped in Shape2D shape, int layerMask,
        QueryOptions options = QueryOptions.Solids)
    {
        var placed = new PlacedShape(shape, position, rotation);
        return Keep(Collect(new ShapeProbe(placed), placed.Centre, placed.Bounds, layerMask, options));
    }

    /// <summary>All that a line crosses or starts in, nearest first.</summary>
    public Span<Hit> Linecast(FPVector2 from, FPVector2 to, int layerMask, QueryOptions options = QueryOptions.Solids)
    {
        var way = to - from;
        // A line without length has no direction to normalise, so it finds nothing, even if its
        // point lies in a collider.
        if (way == default) return [];

        // Half the line's extent on each axis, widened a little so that rounding in the halving
        // can't leave an end of the line outside the box.
        var bounds = new FPVector2(FPMath.Abs(way.X), FPMath.Abs(way.Y)) / 2 + new FPVector2(FP.Epsilon, FP.Epsilon);
        var hits = Collect(new LineProbe(from, way.Normalized, way.Magnitude), from + way / 2, bounds, layerMask, options);
        hits.SortByDistance(from);
        return Keep(hits);
    }

    /// <summary>Returns whether a static collider is switched on. `index` refers to `Map.StaticColliders`.</summary>
    public bool IsStaticEnabled(int index) => !_frame.Resolve(_frame.PhysicsState.DisabledStatics).Contains(index);

    public void SetStaticEnabled(int index, bool enabled)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)_statics.Shapes.Length, nameof(index));
        // This keeps an index from entering the list twice, so that one Remove is enough to switch
        // the collider on again.
        if (enabled == IsStaticEnabled(index)) return;

        var disabled = _frame.Ensure(ref _frame.PhysicsState.DisabledStatics);
        if (enabled) disabled.Remove(index);
        else disabled.Add(index);
    }

    /// <summary>
    /// Must be called when a collider component comes or goes, because the index holds pointers to
    /// components. The next CollidersOn then rebuilds it.
    /// </summary>
    internal void ForgetColliders() => _colliders.Forget();

    internal ReadOnlySpan<ColliderIndex.Entry> CollidersOn(int layer) => _colliders.On(_frame, layer);

    /// <summary>Returns the hits in a buffer that the next query overwrites.</summary>
    Span<Hit> Collect<TProbe>(scoped in TProbe probe, FPVector2 centre, FPVector2 bounds, int layerMask, QueryOptions options)
        where TProbe : struct, IProbe
    {
        _foundCount = 0;
        if ((options & QueryOptions.Statics) != 0 && (layerMask & _statics.AllLayers) != 0)
            CollectStatics(probe, centre, bounds, layerMask);
        // Entities must come after the statics: Add moves a hit past entities, but never past a
        // static.
        if ((options & QueryOptions.Entities) != 0)
            CollectEntities(probe, centre, bounds, layerMask, (options & QueryOptions.Triggers) != 0);
        return _found.AsSpan(0, _foundCount);
    }

    void CollectStatics<TProbe>(in TProbe probe, FPVector2 centre, FPVector2 bounds, int layerMask) where TProbe : struct, IProbe
    {
        // Clearing the lowest set bit each time visits the colliders in the map's order: bits 2
        // and 5 of word 1 give the indices 66 and 69.
        for (var word = 0; word < _statics.Words; word++)
            for (var near = _statics.Near(centre, bounds, word); near != 0; near &= near - 1)
            {
                var index = word * 64 + BitOperations.TrailingZeroCount(near);
                if ((_statics.LayerMasks[index] & layerMask) != 0 && probe.Meets(_statics.Shapes[index], out var contact)
                    && IsStaticEnabled(index))
                    Add(new Hit(contact, EntityRef.None, index, isTrigger: false));
            }
    }

    void CollectEntities<TProbe>(in TProbe probe, FPVector2 centre, FPVector2 bounds, int layerMask, bool triggers)
        where TProbe : struct, IProbe
    {
        for (var layer = 0; layer < Layers.Count; layer++)
        {
            if ((layerMask >> layer & 1) == 0) continue;

            foreach (ref readonly var entry in CollidersOn(layer))
                if (entry.MayReach(centre, bounds) && (triggers || !entry.Collider.IsTrigger) && probe.Meets(entry.Placed, out var contact))
                    Add(new Hit(contact, entry.Entity, -1, entry.Collider.IsTrigger));
        }
    }

    /// <summary>Inserts a hit in entity order. The hits of each layer are in that order already, and this merges the layers.</summary>
    void Add(in Hit hit)
    {
        if (_foundCount == _found.Length) Array.Resize(ref _found, _foundCount * 2);
        var place = _foundCount++;
        // With 3 and 8 found on one layer, a 5 from the next layer shifts 8 up and lands between
        // them. A static hit has only statics before it, so the loop stops at once and the map's
        // order stays.
        for (; place > 0 && !_found[place - 1].IsStatic && _found[place - 1].Entity.Index > hit.Entity.Index; place--)
            _found[place] = _found[place - 1];
        _found[place] = hit;
    }

    /// <summary>
    /// The copy lets a caller run further queries while it still goes through these hits.
    /// </summary>
    Span<Hit> Keep(Span<Hit> hits)
    {
        if (hits.IsEmpty) return [];

        var kept = _frame.Scratch<Hit>(hits.Length);
        hits.CopyTo(kept);
        return kept;
    }

    interface IProbe
    {
        bool Meets(in PlacedShape obstacle, out Contact contact);
    }

    readonly struct ShapeProbe(PlacedShape shape) : IProbe
    {
        public bool Meets(in PlacedShape obstacle, out Contact contact) => shape.Overlaps(obstacle, out contact);
    }

    readonly struct LineProbe(FPVector2 from, FPVector2 direction, FP length) : IProbe
    {
        public bool Meets(in PlacedShape obstacle, out Contact contact) => obstacle.IsCrossed(from, direction, length, out contact);
    }
}
