namespace Gorvash.Match;

/// <summary>Motes drift with a player's stick, so that a wrong guess shows; they look about, remember whom they saw, and expire.</summary>
public sealed class MoteSystem : SystemFor<Mote, Transform2D>
{
    static readonly Shape2D Sight = Shape2D.Circle(3);

    protected override void Tick(Frame frame, EntityRef entity, ref Mote mote, ref Transform2D transform)
    {
        mote.Velocity += frame.GetPlayerInput(entity.Index % frame.PlayerCount).MovementDirection * frame.DeltaTime;
        transform.Position += mote.Velocity * frame.DeltaTime;

        // Half of them each tick: as many queries as a match at its busiest.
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
