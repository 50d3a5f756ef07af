using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>A band along the way that its node took lately. Colours run from its head to its tail.</summary>
public sealed class Trail(float seconds, float width, Gradient colours) : Visual
{
    const int MostPoints = 16;

    /// <summary>Newest first.</summary>
    readonly (Vector3 At, double Time)[] _points = new (Vector3, double)[MostPoints];

    /// <summary>1 covers what is behind it, 0 only adds light.</summary>
    public float Solid { get; init; } = 0.3f;

    public int Points { get; private set; }

    public void Clear() => Points = 0;

    protected override void OnDisabled() => Clear();

    protected override void OnLateUpdate()
    {
        double now = Clock.Time;
        while (Points > 1 && now - _points[Points - 2].Time > seconds) Points--;
        if (Points > 0 && now - _points[0].Time < seconds / (MostPoints - 2)) return;

        Points = Math.Min(Points + 1, MostPoints);
        Array.Copy(_points, 0, _points, 1, Points - 1);
        _points[0] = (Node.Position, now);
    }

    public override void Draw(Sketch sketch)
    {
        if (Points == 0) return;
        var ahead = Node.Position;
        float span = MathF.Min(seconds, (float)(Clock.Time - _points[Points - 1].Time));
        Rung? last = null;
        for (int i = 0; i < Points; i++)
        {
            var at = _points[i].At;
            var across = Vector3.Cross(at - ahead, sketch.Lens.Forward);
            if (across.LengthSquared() < 1e-6f) continue;

            across = Vector3.Normalize(across) * width / 2;
            float age = span > 0 ? MathF.Min(1, (float)(Clock.Time - _points[i].Time) / span) : 1;
            var rung = new Rung(at - across * (1 - age * 0.9f), at + across * (1 - age * 0.9f), colours.Evaluate(age));
            sketch.Air.AddBand(Band.Soft, last ?? new Rung(ahead - across, ahead + across, colours.Evaluate(0)), rung, Solid);
            (last, ahead) = (rung, at);
        }
    }
}
