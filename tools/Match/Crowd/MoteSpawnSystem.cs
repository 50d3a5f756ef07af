namespace Gorvash.Match;

/// <summary>Creates new motes for those that have expired, so that there are always `size` of them.</summary>
public sealed class MoteSpawnSystem(int size) : SystemBase
{
    public override void Tick(Frame frame)
    {
        for (var missing = size - frame.Count<Mote>(); missing > 0; missing--)
        {
            var entity = frame.Create();
            frame.Set(entity, new Transform2D { Position = FPVector2Helpers.RandomInsideCircle(frame, FPVector2.Zero, 10) });
            ref var mote = ref frame.GetOrAdd<Mote>(entity);
            mote.Load.TTLtimer.SetMaxTime(frame.RNG.Next(FP.Half, 4));
            mote.Velocity = FPVector2Helpers.RandomInCircumference(frame, FPVector2.Zero, 3);
        }
    }
}
