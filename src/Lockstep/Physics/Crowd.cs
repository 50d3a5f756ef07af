namespace Gorvash.Lockstep;

/// <summary>Pushes overlapping entities apart, the lighter one farther. One pass a tick: a dense crowd spreads over a few ticks.</summary>
internal static class Crowd
{
    const int PlaceBits = 16;

    struct Member
    {
        public ColliderIndex.Entry Entry;
        public FPVector2 Start;
        public FP Left, Right, Reach;
        public int Layer, Collisions;

        /// <summary>1 / mass, or 0 for entities that can't be pushed.</summary>
        public FP Give;
    }

    /// <summary>Pushes overlapping entities apart. It goes through them from left to right, so that only neighbours are compared.</summary>
    public static void Separate(Frame frame)
    {
        var members = Gather(frame);
        var order = frame.Scratch<long>(members.Length);
        for (var place = 0; place < members.Length; place++) order[place] = members[place].Left.Raw << PlaceBits | (long)place;
        order.Sort();

        for (var first = 0; first < order.Length; first++)
        {
            ref var a = ref members[(ushort)order[first]];
            for (var second = first + 1; second < order.Length && order[second] >> PlaceBits < a.Right.Raw; second++)
            {
                ref var b = ref members[(ushort)order[second]];
                if (FPMath.Abs(a.Start.Y - b.Start.Y) < a.Reach + b.Reach && (a.Collisions >> b.Layer & 1) != 0 && a.Give + b.Give > 0)
                    Part(frame, a, b);
            }
        }

        foreach (ref var member in members) StopAtWalls(frame, member);
    }

    static Span<Member> Gather(Frame frame)
    {
        var physics = frame.Physics;
        int occupied = 0, total = 0, count = 0;
        for (var layer = 0; layer < physics.Layers.Count; layer++)
        {
            total += physics.CollidersOn(layer).Length;
            if (!physics.CollidersOn(layer).IsEmpty) occupied |= 1 << layer;
        }

        var members = frame.Scratch<Member>(total);
        for (var layer = 0; layer < physics.Layers.Count; layer++)
        {
            var collisions = physics.Layers.CollisionsOf(layer) & occupied;
            if (collisions == 0) continue;

            foreach (ref readonly var entry in physics.CollidersOn(layer))
            {
                if (entry.Collider.IsTrigger) continue;

                var (position, reach) = (entry.Transform.Position, entry.Collider.Shape.Reach);
                members[count++] = new()
                {
                    Entry = entry, Layer = layer, Collisions = collisions,
                    Start = position, Left = position.X - reach, Right = position.X + reach, Reach = reach,
                    Give = frame.TryGet<PhysicsBody2D>(entry.Entity, out var body) && !body.Value.IsKinematic ? 1 / body.Value.Weight : 0,
                };
            }
        }

        return members[..count];
    }

    static void Part(Frame frame, in Member a, in Member b)
    {
        if (!a.Entry.Placed.Overlaps(b.Entry.Placed, out var contact)) return;

        var share = a.Give / (a.Give + b.Give);
        Shove(frame, a, contact.Normal, contact.Depth * share, b.Give == 0);
        Shove(frame, b, -contact.Normal, contact.Depth * (1 - share), a.Give == 0);
    }

    /// <summary>
    /// Limits how far an entity was pushed if there is a wall in the way. Walls push a body out on the side where its centre is, so
    /// the centre must not get into the wall.
    /// </summary>
    static void StopAtWalls(Frame frame, in Member member)
    {
        ref var position = ref member.Entry.Transform.Position;
        var safe = member.Entry.Collider.Shape.Radius / 2;
        if (FPVector2.DistanceSquared(position, member.Start) <= safe * safe) return;

        if (!frame.Physics.Linecast(member.Start, position, frame.Physics.Layers.CollisionsOf(member.Layer), QueryOptions.Statics).IsEmpty)
            position = member.Start + FPVector2.ClampMagnitude(position - member.Start, safe);
    }

    /// <summary>
    /// Moves an entity. `stop` is true if the other entity can't be pushed: then this one also loses its speed towards it.
    /// </summary>
    static void Shove(Frame frame, in Member member, FPVector2 direction, FP distance, bool stop)
    {
        member.Entry.Transform.Position += direction * distance;
        if (!stop) return;

        ref var velocity = ref frame.Get<PhysicsBody2D>(member.Entry.Entity).Velocity;
        velocity -= direction * FPMath.Min(0, FPVector2.Dot(velocity, direction));
    }
}
