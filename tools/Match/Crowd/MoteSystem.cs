namespace Gorvash.Match;

/// <summary>
/// Moves the motes by a player's input, so that a wrongly predicted input changes the frame. Motes also look for entities near them,
/// remember those, and expire.
/// </summary>
public sealed class MoteSystem : SystemFor<Mote, Transform2D>
{
    static readonly Shape2D Sight = Shape2D.Circle(3);

    protected override void Tick(Frame frame, EntityRef entity, ref Mote mote, ref Transform2D transform)
    {
        mote.Velocity += frame.GetPlayerInput(entity.Index % frame.PlayerCount).MovementDirection * frame.DeltaTime;
        transform.Position += mote.Velocity * frame.DeltaTime;

        // Half of the motes search in each tick. That makes as many queries as the busiest moment of a match.
        if ((entity.Index + frame.Number) % 2 == 0) Look(frame, ref mote, transform.Position);

        mote.Load.TTLtimer.Tick(frame);
        if (mote.Load.TTLtimer.HasFinished) frame.Destroy(entity);
    }

    static void Look(Frame frame, ref Mote mote, FPVector2 from)
    {
        var seen = frame.Resolve(mote.Load.IgnoredEntities);
        seen.Clear();
        foreach (var hit in frame.Physics.Overlap(from, 0, Sight, LayerConstants.GetLayerMask(frame, true, true, true, false)))
        {
            seen.Add(hit.Entity);
            frame.Resolve(mote.LastSeen).Set(hit.Entity, mote.Load.TTLtimer.TimeLeft);
        }
    }
}
