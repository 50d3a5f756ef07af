using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

public interface ISignalOnTriggerEnter2D : ISignal
{
    void OnTriggerEnter2D(Frame frame, EntityRef trigger, EntityRef other);
}

/// <summary>
/// Pushes overlapping bodies apart, moves all bodies, keeps them out of walls, and reports which entities have entered a trigger.
/// </summary>
public sealed class PhysicsSystem : SystemBase
{
    const int MaxSteps = 32;

    public override void Tick(Frame frame)
    {
        Crowd.Separate(frame);
        foreach (var entity in frame.With<PhysicsBody2D, Transform2D>())
        {
            ref var body = ref frame.Get<PhysicsBody2D>(entity);
            if (!body.IsKinematic) Move(frame, entity, ref body, ref frame.Get<Transform2D>(entity));
            body.Force = default;
        }

        ReportTriggers(frame);
    }

    static void Move(Frame frame, EntityRef entity, ref PhysicsBody2D body, ref Transform2D transform)
    {
        if (body.Force != default) body.Velocity += body.Force / body.Weight * frame.DeltaTime;
        if (body.Velocity != default) body.Velocity = Scale(body.Velocity, FPMath.Clamp01(1 - body.Drag * frame.DeltaTime));
        if (body.AngularVelocity != 0) transform.Rotation = FPMath.WrapAngle(transform.Rotation + body.AngularVelocity * frame.DeltaTime);

        var layer = frame.TryGet<PhysicsCollider2D>(entity, out var collider) && !collider.Value.IsTrigger
            ? frame.Physics.Layers.IndexOf(collider.Value.Layer)
            : -1;
        if (layer < 0) transform.Position += Scale(body.Velocity, frame.DeltaTime);
        else MoveAmongWalls(frame, ref body, ref transform, collider.Value.Shape, frame.Physics.Layers.CollisionsOf(layer));
    }

    static void MoveAmongWalls(Frame frame, ref PhysicsBody2D body, ref Transform2D transform, in Shape2D shape, int walls)
    {
        // Moves in strides shorter than the body's half-width: its centre then never enters a wall, so it can't tunnel through.
        var stride = (shape.IsBox ? FPMath.Min(shape.Extents.X, shape.Extents.Y) : shape.Radius) / 2;
        var steps = 1;
        if (body.UseContinuousCollisionDetection && stride > 0)
        {
            body.Velocity = FPVector2.ClampMagnitude(body.Velocity, stride * MaxSteps / frame.DeltaTime);
            steps += (body.Velocity.Magnitude * frame.DeltaTime / stride).AsInt;
        }

        for (var step = 0; step < steps; step++)
        {
            if (body.Velocity != default) transform.Position += Scale(body.Velocity, frame.DeltaTime) / steps;

            var start = transform.Position;
            foreach (ref var wall in frame.Physics.Overlap(start, transform.Rotation, shape, walls, QueryOptions.Statics))
            {
                // Two walls in a line must not both push it out by the whole depth.
                var depth = wall.Depth - FPVector2.Dot(transform.Position - start, wall.Normal);
                if (depth <= 0) continue;

                transform.Position += wall.Normal * depth;
                body.Velocity -= wall.Normal * FPMath.Min(0, FPVector2.Dot(body.Velocity, wall.Normal));
            }
        }
    }

    /// <summary>
    /// Multiplies a vector by a factor, and rounds towards zero. A normal product rounds down, which would
    /// make bodies drift left and down.
    /// </summary>
    static FPVector2 Scale(FPVector2 vector, FP factor) =>
        new(FP.FromRaw(vector.X.Raw * factor.Raw / FP.RawOne), FP.FromRaw(vector.Y.Raw * factor.Raw / FP.RawOne));

    static void ReportTriggers(Frame frame)
    {
        var visits = frame.Ensure(ref frame.PhysicsState.Visits);
        var before = frame.Scratch<TriggerVisit>(visits.Count);
        visits.Span.CopyTo(before);
        visits.Clear();

        for (var layer = 0; layer < frame.Physics.Layers.Count; layer++)
            foreach (ref readonly var trigger in frame.Physics.CollidersOn(layer))
            {
                if (!trigger.Collider.IsTrigger) continue;

                var (position, rotation) = (trigger.Transform.Position, trigger.Transform.Rotation);
                foreach (ref var hit in frame.Physics.Overlap(position, rotation, trigger.Collider.Shape, ~0, QueryOptions.Entities))
                    visits.Add(new(trigger.Entity, hit.Entity));
            }

        foreach (var visit in visits)
        {
            if (before.Contains(visit)) continue;

            foreach (var receiver in frame.Signals.To<ISignalOnTriggerEnter2D>())
                if (frame.Exists(visit.Trigger) && frame.Exists(visit.Visitor))
                    receiver.OnTriggerEnter2D(frame, visit.Trigger, visit.Visitor);
        }
    }
}

/// <summary>What physics remembers from tick to tick besides its components.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct PhysicsState
{
    public FrameList<int> DisabledStatics;
    public FrameList<TriggerVisit> Visits;
}

[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct TriggerVisit(EntityRef Trigger, EntityRef Visitor);
