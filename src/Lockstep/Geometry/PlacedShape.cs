namespace Gorvash.Lockstep;

/// <summary>A shape at a position in the world, with the tests for overlaps between such shapes.</summary>
internal readonly struct PlacedShape
{
    public readonly FPVector2 Centre;

    /// <summary>Half the width and height of the shape's axis-aligned bounding box.</summary>
    public readonly FPVector2 Bounds;

    readonly FPVector2 _right, _extents;
    readonly FP _radius;
    readonly bool _isBox;

    public PlacedShape(in Shape2D shape, FPVector2 position, FP rotation)
    {
        Centre = shape.Offset == default ? position : position + FPVector2.Rotate(shape.Offset, rotation);
        _isBox = shape.IsBox;
        _radius = shape.Radius;
        _extents = shape.Extents;
        _right = _isBox ? FPVector2.Rotate(FPVector2.Right, rotation) : default;
        Bounds = _isBox ? new(HalfLengthAlong(FPVector2.Right), HalfLengthAlong(FPVector2.Up)) : new(_radius, _radius);
    }

    /// <summary>Whether this shape reaches into the obstacle; merely touching it does not count.</summary>
    public bool Overlaps(in PlacedShape obstacle, out Contact contact)
    {
        if (!_isBox) return obstacle.OverlapsCircle(Centre, _radius, out contact);
        if (obstacle._isBox) return OverlapsBox(obstacle, out contact);
        if (!OverlapsCircle(obstacle.Centre, obstacle._radius, out contact)) return false;

        contact = new(obstacle.Centre - contact.Normal * obstacle._radius, -contact.Normal, contact.Depth);
        return true;
    }

    /// <summary>
    /// Returns whether a line enters this shape, and where it does so first. If the line starts inside, that is its start.
    /// `direction` must have length 1.
    /// </summary>
    public bool IsCrossed(FPVector2 from, FPVector2 direction, FP length, out Contact contact)
    {
        var crossed = _isBox
            ? EntersBox(from, direction, out var distance, out var normal)
            : EntersCircle(from, direction, out distance, out normal);
        contact = distance < 0 ? new(from, -direction, 0) : new(from + direction * distance, normal, 0);
        return crossed && distance <= length;
    }

    bool OverlapsCircle(FPVector2 centre, FP size, out Contact contact)
    {
        contact = default;
        var away = centre - Centre;
        if (!_isBox)
        {
            if (!away.IsShorterThan(size + _radius)) return false;
            var distance = away.Magnitude;
            var outwards = distance > 0 ? away / distance : FPVector2.Up;
            contact = new(Centre + outwards * _radius, outwards, size + _radius - distance);
            return true;
        }

        var local = ToLocal(away);
        var nearest = Clamp(local);
        FPVector2 normal;
        FP gap;
        if (nearest != local)
        {
            var way = local - nearest;
            if (!way.IsShorterThan(size)) return false;
            gap = way.Magnitude;
            normal = way / gap;
        }
        else
        {
            // The centre is inside, so the way out is through the nearest side.
            FP gapX = FPMath.Abs(local.X) - _extents.X, gapY = FPMath.Abs(local.Y) - _extents.Y;
            gap = FPMath.Max(gapX, gapY);
            normal = gapX > gapY ? new(FPMath.Sign(local.X), 0) : new(0, FPMath.Sign(local.Y));
            nearest = local - normal * gap;
        }

        contact = new(Centre + ToWorld(nearest), ToWorld(normal), size - gap);
        return true;
    }

    /// <summary>Returns whether two boxes overlap. They don't if there is a gap between them along one of their four axes.</summary>
    bool OverlapsBox(in PlacedShape obstacle, out Contact contact)
    {
        contact = new(obstacle.Centre + obstacle.ToWorld(obstacle.Clamp(obstacle.ToLocal(Centre - obstacle.Centre))), default, FP.MaxValue);
        foreach (var axis in (ReadOnlySpan<FPVector2>)[obstacle._right, obstacle._right.Perpendicular, _right, _right.Perpendicular])
        {
            var apart = FPVector2.Dot(Centre - obstacle.Centre, axis);
            var depth = HalfLengthAlong(axis) + obstacle.HalfLengthAlong(axis) - FPMath.Abs(apart);
            if (depth <= 0) return false;
            if (depth < contact.Depth) contact = contact with { Normal = apart < 0 ? -axis : axis, Depth = depth };
        }

        return true;
    }

    bool EntersCircle(FPVector2 from, FPVector2 direction, out FP distance, out FPVector2 normal)
    {
        FP along = FPVector2.Dot(Centre - from, direction), aside = FPVector2.Cross(direction, Centre - from);
        var halfChord = FPMath.Sqrt(_radius * _radius - aside * aside);
        distance = along - halfChord;
        normal = (from + direction * distance - Centre).Normalized;
        return FPMath.Abs(aside) < _radius && along + halfChord > 0;
    }

    bool EntersBox(FPVector2 from, FPVector2 direction, out FP distance, out FPVector2 normal)
    {
        FPVector2 start = ToLocal(from - Centre), way = ToLocal(direction);
        var (enterX, leaveX) = Between(start.X, way.X, _extents.X);
        var (enterY, leaveY) = Between(start.Y, way.Y, _extents.Y);
        distance = FPMath.Max(enterX, enterY);
        normal = ToWorld(enterX > enterY ? new(-FPMath.Sign(way.X), 0) : new(0, -FPMath.Sign(way.Y)));
        return FPMath.Min(leaveX, leaveY) > FPMath.Max(distance, 0);
    }

    /// <summary>Returns the distances at which a line enters and leaves the space between two opposite sides of a box.</summary>
    static (FP Enter, FP Leave) Between(FP start, FP way, FP extent)
    {
        if (way == 0) return (-FP.UsableMax, FPMath.Abs(start) < extent ? FP.UsableMax : -FP.UsableMax);
        FP a = (-extent - start) / way, b = (extent - start) / way;
        return (FPMath.Min(a, b), FPMath.Max(a, b));
    }

    FP HalfLengthAlong(FPVector2 axis) =>
        _extents.X * FPMath.Abs(FPVector2.Dot(_right, axis)) + _extents.Y * FPMath.Abs(FPVector2.Cross(_right, axis));

    FPVector2 Clamp(FPVector2 local) => new(FPMath.Clamp(local.X, -_extents.X, _extents.X), FPMath.Clamp(local.Y, -_extents.Y, _extents.Y));
    FPVector2 ToLocal(FPVector2 vector) => new(FPVector2.Dot(vector, _right), FPVector2.Dot(vector, _right.Perpendicular));
    FPVector2 ToWorld(FPVector2 vector) => _right * vector.X + _right.Perpendicular * vector.Y;
}

/// <summary>
/// The result of an overlap test: a point on the obstacle, the direction out of the obstacle there, and how far the other shape has
/// to move in that direction so that they no longer overlap.
/// </summary>
internal readonly record struct Contact(FPVector2 Point, FPVector2 Normal, FP Depth);
