namespace Gorvash.Sim;

/// Aims a hero's ultimate for whoever has no hand on a stick.
public static class DefinitiveAim
{
    /// Fewer foes than this are not worth an ultimate.
    const int Crowd = 3;

    /// At the nearest rival in reach, or else at the nearest of a crowd of foes. None while it isn't ready or would be wasted.
    public static FPVector2? AtBestTarget(Frame frame, EntityRef hero)
    {
        if (!Character.TryGetDefinitive(frame, hero, out var technique) || !technique.Value.IsReady) return null;
        if (technique.Value.FindData(frame) is not { } data) return null;

        var reach = data.GetUsefulReach(frame, hero);
        if (InReach<Character>(frame, hero, reach, out var way) == 0 && InReach<Enemy>(frame, hero, reach, out way) < Crowd) return null;

        return data.AimAt(frame, hero, way == default ? frame.Get<Transform2D>(hero).Up : way);
    }

    static int InReach<T>(Frame frame, EntityRef hero, FP reach, out FPVector2 wayToNearest) where T : unmanaged, IComponent
    {
        var here = frame.Get<Transform2D>(hero).Position;
        var count = 0;
        wayToNearest = default;
        foreach (var other in frame.With<T, Transform2D>())
        {
            var there = frame.Get<Transform2D>(other).Position;
            var way = there - here;
            if (other == hero || way.SqrMagnitude > reach * reach || !LineOfSightHelper.HasLineOfSight(frame, here, there)) continue;

            if (count == 0 || way.SqrMagnitude < wayToNearest.SqrMagnitude) wayToNearest = way;
            count++;
        }
        return count;
    }
}
