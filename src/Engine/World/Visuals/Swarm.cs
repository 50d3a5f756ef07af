using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>The living particles of one emitter.</summary>
sealed class Swarm(Emitter emitter)
{
    /// <summary>The node's position, direction and size. Other rotations are ignored, so that particles always rise straight up.</summary>
    readonly record struct Frame(Vector3 At, float Yaw, float Size);

    struct Particle
    {
        public Vector3 At, Speed;
        public float Age, Life, Size, Turn, Spin;
    }

    static readonly Material Debris = new() { Outline = 2 };

    readonly Particle[] _particles = new Particle[emitter.Burst + (int)MathF.Ceiling(emitter.Rate * MathF.Min(emitter.Life.High, 10)) + 1];
    int _born;

    public int Count { get; private set; }

    public void Rewind() => _born = 0;

    public void Clear() => Count = 0;

    /// <summary>Creates the particles that are due at `time`, in seconds since the start. Returns false if no more will follow.</summary>
    public bool Emit(float time, Node node, float size, Random chance)
    {
        float running = time - emitter.Delay;
        if (running < 0) return true;

        int due = emitter.Burst + (int)(emitter.Rate * MathF.Min(running, emitter.Duration));
        if (_born < due)
        {
            var ahead = node.Forward;
            var frame = new Frame(node.Position, MathF.Atan2(ahead.X, ahead.Z), size);
            for (; _born < due; _born++)
                if (Count < _particles.Length) _particles[Count++] = Bear(frame, chance);
        }
        return emitter.Rate > 0 && running < emitter.Duration;
    }

    Particle Bear(in Frame frame, Random random)
    {
        // The particles of a burst are spread almost evenly, since random angles alone would form clumps.
        float share = _born < emitter.Burst ? (_born + random.Between(0.2f, 0.8f)) / emitter.Burst : random.NextSingle();
        float yaw = frame.Yaw + (share - 0.5f) * emitter.Spread * Sums.Degree;
        var way = new Vector3(MathF.Sin(yaw), 0, MathF.Cos(yaw));
        float radius = float.Lerp(emitter.Radius.Low, emitter.Radius.High, MathF.Sqrt(random.NextSingle()));
        float size = emitter.Follows ? 1 : frame.Size;
        return new Particle
        {
            At = (way * radius + Vector3.UnitY * emitter.Height.Pick(random)) * size + (emitter.Follows ? default : frame.At),
            Speed = (way * emitter.Speed.Pick(random) + Vector3.UnitY * emitter.Rise.Pick(random)) * size,
            Life = emitter.Life.Low == emitter.Life.High ? emitter.Life.Low : emitter.Life.Pick(random),
            Size = emitter.Size.Pick(random) * size,
            Turn = emitter.Turn.Pick(random) * Sums.Degree + (emitter.Form is ParticleForm.Level or ParticleForm.Stain ? frame.Yaw : 0),
            Spin = emitter.Spin.Pick(random) * Sums.Degree,
        };
    }

    public void Fly(float seconds)
    {
        if (Count == 0) return;

        float kept = MathF.Exp(-emitter.Drag * seconds);
        var orbit = Quaternion.CreateFromAxisAngle(Vector3.UnitY, emitter.Orbit * Sums.Degree * seconds);
        int living = 0;
        for (int i = 0; i < Count; i++)
        {
            var p = _particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life) continue;

            p.Speed = p.Speed * kept - Vector3.UnitY * (emitter.Gravity * seconds);
            p.At += p.Speed * seconds;
            p.Turn += p.Spin * seconds;
            if (emitter.Orbit != 0) p.At = Vector3.Transform(p.At, orbit);
            if (emitter.Gravity > 0 && !emitter.Follows && p.At.Y < 0.05f && p.Speed.Y < 0)
            {
                p.At.Y = 0.05f;
                p.Speed *= new Vector3(0.55f, -0.4f, 0.55f);
                p.Spin *= 0.5f;
            }
            _particles[living++] = p;
        }
        Count = living;
    }

    /// <summary>Adds the particles to the sketch. `strength` is how much of them can be seen, from 0 to 1.</summary>
    public void Draw(Sketch sketch, Vector3 nodeAt, float nodeSize, float strength)
    {
        foreach (ref readonly var p in _particles.AsSpan(0, Count))
        {
            float age = float.IsInfinity(p.Life) ? p.Age % 1 : p.Age / p.Life;
            float size = p.Size * emitter.Growth.Evaluate(age) * (emitter.Follows ? nodeSize : 1);
            var at = emitter.Follows ? nodeAt + p.At * nodeSize : p.At;
            if (size <= 0 || !sketch.Lens.Sees(at, size * 2)) continue;

            if (emitter.Model is null)
            {
                var colour = emitter.Colours.Evaluate(age);
                DrawMotif(sketch, p, at, size, colour.WithAlpha(colour.A * strength));
            }
            else sketch.Add(emitter.Model, Tumbled(p.Turn, size * strength, at), Debris);
        }
    }

    static Matrix4x4 Tumbled(float turn, float size, Vector3 at) =>
        Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromYawPitchRoll(turn * 0.7f, turn, 0) * Matrix4x4.CreateTranslation(at);

    /// <summary>
    /// Returns how far a particle is drawn towards the camera. Only solid particles keep clearings free, since the others hide nothing.
    /// </summary>
    float LiftAt(Sketch sketch, Vector3 at) => emitter.Solid < 1 ? emitter.Lift : sketch.LiftPastClearings(at, emitter.Lift);

    void DrawMotif(Sketch sketch, in Particle p, Vector3 at, float size, Colour colour)
    {
        switch (emitter.Form)
        {
            case ParticleForm.Facing:
                sketch.AddFacing(emitter.Motif, at, size, colour, emitter.Solid, p.Turn, LiftAt(sketch, at));
                break;
            case ParticleForm.Streak:
                var seen = new Vector2(Vector3.Dot(p.Speed, sketch.Lens.Right), Vector3.Dot(p.Speed, sketch.Lens.Up));
                float turn = MathF.Atan2(seen.X, seen.Y), longer = 1 + seen.Length() * 0.14f;
                sketch.AddFacing(emitter.Motif, at, size, colour, emitter.Solid, turn, LiftAt(sketch, at), longer);
                break;
            case ParticleForm.Lamp:
                sketch.AddLamp(at, size, colour);
                break;
            default:
                var (sin, cos) = MathF.SinCos(p.Turn);
                Vector3 right = new(cos * size, 0, -sin * size), ahead = new(sin * size, 0, cos * size);
                if (emitter.Form == ParticleForm.Level) sketch.Air.Add(emitter.Motif, at, right, ahead, colour, emitter.Solid);
                else sketch.Stains.Add(emitter.Motif, at with { Y = 0 }, right, ahead, colour, emitter.Solid);
                break;
        }
    }
}
