using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.UI;

/// <summary>The living particles of one emitter.</summary>
sealed class UISwarm(UIEmitter emitter)
{
    readonly List<Particle> _particles = [];
    int _born;

    public int Count => _particles.Count;

    public void Rewind() => _born = 0;

    public void Clear() => _particles.Clear();

    /// <summary>Emits all particles that are due `time` seconds after the start. Returns false when no more will follow.</summary>
    public bool Emit(float time, Rect rect, Random random)
    {
        var age = time - emitter.Delay;
        if (age < 0) return true;

        var due = emitter.Burst + (int)(emitter.Rate * MathF.Min(age, emitter.Duration));
        for (; _born < due; _born++) _particles.Add(Bear(rect, random));
        return emitter.Rate > 0 && age < emitter.Duration;
    }

    public void Fly(float seconds)
    {
        var speedLeft = MathF.Exp(-emitter.Drag * seconds);
        foreach (ref var particle in CollectionsMarshal.AsSpan(_particles))
        {
            particle.Age += seconds;
            particle.Velocity = (particle.Velocity - Vector2.UnitY * emitter.Gravity * seconds) * speedLeft;
            particle.Way += particle.Velocity * seconds;
        }

        _particles.RemoveAll(static particle => particle.Age >= particle.Life);
    }

    public void Draw(DrawList list, SpriteBook pictures, in Matrix3x2 fromWindow, Colour tint)
    {
        if (Count == 0) return;

        // Painted once, in the largest size, for particles of all sizes.
        var sprite = pictures.Get(emitter.Picture);
        var shape = sprite.Size / MathF.Max(sprite.Size.X, sprite.Size.Y) * list.Scale;
        var region = list.Atlas.Of(sprite, Vector2.Round(shape * emitter.Size.High));
        list.UsePage(region.Page);
        list.UseMaterial(new UIMaterial(Glow: emitter.Glow));

        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(_particles))
        {
            var lived = particle.Age / particle.Life;
            var home = emitter.Follows ? particle.Home : Vector2.Transform(particle.Home, fromWindow);
            var centre = (home + particle.Way * emitter.Scatter.Evaluate(lived)) * list.Scale;
            var size = shape * particle.Size * emitter.Growth.Evaluate(lived);
            var turn = particle.Turn + particle.Spin * particle.Age;
            list.TurnedQuad(centre, size, turn, region.Uv, emitter.Colours.Evaluate(lived) * tint);
        }
    }

    Particle Bear(Rect rect, Random random)
    {
        var share = emitter.FillsArea ? new Vector2(random.NextSingle(), random.NextSingle()) : new Vector2(.5f);
        var home = rect.Area.At(share);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(emitter.Direction + (random.NextSingle() - .5f) * emitter.Spread));
        var outwards = new Vector2(cos, sin);
        return new Particle
        {
            Home = emitter.Follows ? home : Vector2.Transform(home, rect.ToWindow),
            Way = outwards * emitter.Radius.Pick(random),
            Velocity = outwards * emitter.Speed.Pick(random),
            Life = MathF.Max(.001f, emitter.Life.Pick(random)),
            Size = emitter.Size.Pick(random),
            Turn = emitter.Turn.Pick(random),
            Spin = emitter.Spin.Pick(random),
        };
    }

    struct Particle
    {
        /// <summary>Where the particle started: in the node's own space if it follows the node, otherwise in window pixels.</summary>
        public Vector2 Home;

        public Vector2 Way, Velocity;
        public float Age, Life, Size, Turn, Spin;
    }
}
