using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// <summary>
/// The colliders of a frame's entities by layer, in entity order.
///
/// It stores pointers to the components and no positions, so queries see every movement at once. It is built anew in every tick, so
/// that no result depends on earlier ticks.
/// </summary>
internal sealed unsafe class ColliderIndex(LayerTable layers)
{
    readonly Entry[][] _entries = [.. Enumerable.Range(0, layers.Count).Select(_ => new Entry[256])];
    readonly int[] _counts = new int[layers.Count];
    bool _isFresh;

    public void Forget() => _isFresh = false;

    public ReadOnlySpan<Entry> On(Frame frame, int layer)
    {
        if (!_isFresh) Build(frame);
        return _entries[layer].AsSpan(0, _counts[layer]);
    }

    void Build(Frame frame)
    {
        _isFresh = true;
        Array.Clear(_counts);
        ComponentType transforms = frame.Context.Components.Of<Transform2D>(), colliders = frame.Context.Components.Of<PhysicsCollider2D>();
        foreach (var entity in frame.With<PhysicsCollider2D, Transform2D>())
        {
            var collider = (PhysicsCollider2D*)frame.Locate(entity, colliders);
            var layer = layers.IndexOf(collider->Layer);
            if (layer < 0) continue;

            if (_counts[layer] == _entries[layer].Length) Array.Resize(ref _entries[layer], _counts[layer] * 2);
            _entries[layer][_counts[layer]++] = new(entity, (Transform2D*)frame.Locate(entity, transforms), collider);
        }
    }

    public readonly struct Entry(EntityRef entity, Transform2D* transform, PhysicsCollider2D* collider)
    {
        public readonly EntityRef Entity = entity;

        public ref Transform2D Transform => ref *transform;
        public ref PhysicsCollider2D Collider => ref *collider;
        public PlacedShape Placed => new(collider->Shape, transform->Position, transform->Rotation);

        /// <summary>
        /// Returns false if the collider is certainly too far from an axis-aligned box to overlap it. This is a
        /// fast test before the exact one.
        /// </summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public bool MayReach(in FPVector2 centre, in FPVector2 bounds)
        {
            var reach = collider->Shape.Reach.Raw;
            long width = bounds.X.Raw + reach, height = bounds.Y.Raw + reach;
            return ((ulong)(transform->Position.X.Raw - centre.X.Raw + width) <= (ulong)(2 * width))
                & ((ulong)(transform->Position.Y.Raw - centre.Y.Raw + height) <= (ulong)(2 * height));
        }
    }
}
