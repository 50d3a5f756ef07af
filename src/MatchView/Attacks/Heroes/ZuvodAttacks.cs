using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Zuvod's battlements, which rise from the floor and whirl round it.
sealed class WalkingWalls : Figure
{
    const int Pieces = 6;
    const float RadiansASecond = 3.2f;

    readonly Material _stone = new() { Outline = 2.8f };

    public override void Draw(Sketch sketch)
    {
        for (var i = 0; i < Pieces; i++)
        {
            var turn = i * MathF.Tau / Pieces + Age * RadiansASecond;
            var risen = Paper.Popped(Age, i * 0.025f, 0.22f);
            var outward = Paper.Way(turn);
            var foot = Node.Position + outward * (Size * 0.86f * (0.5f + 0.5f * risen));
            var hop = Vector3.UnitY * (0.1f + 0.08f * MathF.Sin(Age * 11 + i * 2));
            var pose = Matrix4x4.CreateScale(MathF.Max(0.01f, risen)) * Matrix4x4.CreateRotationX(-0.12f) * Matrix4x4.CreateRotationY(turn);

            sketch.Lay(Motif.Streak, Node.Position + Paper.Way(turn - 0.45f) * Size * 0.86f, Paper.Way(turn + 1.15f), 0.55f, Palette.Ice);
            sketch.Add(Rampart.Model, pose * Matrix4x4.CreateTranslation(foot + hop), _stone);
        }
    }
}
