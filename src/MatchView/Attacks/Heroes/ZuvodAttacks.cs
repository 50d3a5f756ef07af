using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Zuvod bashes with its shield. For its ultimate, pieces of a wall circle around it.</summary>
sealed class ZuvodAttacks() : HeroAttacks("Zuvod")
{
    /// <summary>One piece of the wall. Its outer side faces +z.</summary>
    static readonly Model Rampart = new(model =>
    {
        model.Add(
            Make.Box(1.04f, 0.5f, 0.34f, 0.06f).Move(0, 0.25f, 0).Fade("#2850B0", "#4C8CFF", 0, 0.45f, 0.1f, 0.25f),
            Make.Box(1.14f, 0.12f, 0.42f, 0.04f).Move(0, 0.54f, 0).Paint("#FFE9C4"));
        for (var merlon = -1; merlon <= 1; merlon++)
            model.Add(Make.Box(0.26f, 0.22f, 0.4f, 0.05f).Move(merlon * 0.43f, 0.7f, 0).Paint("#FFE9C4"));
        foreach (var side in Sums.Sides)
            model.Add(Make.Box(0.28f, 0.13f, 0.4f, 0.03f).Move(side * 0.24f, 0.26f + side * 0.08f, 0).Paint("#8DBBFF").Look(0.6f));
    });

    public override AttackLook[] Attacks { get; } =
    [
        Swing("ZUVOD_BASH", Motif.Crescent, Cobalt,
            Puffs(Dust, 5, 1.6f, 0.1f) with { Spread = 130, Radius = 0.75f, Height = 0.05f, Rise = (0.1f, 0.6f) }),
        Aura("ZUVOD_RAMPART", Sky.WithAlpha(0.5f), () => new WalkingWalls()) with { Impact = [Bang(Sky, 0.55f)] },
    ];

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Sky, 0.3f)),
        Start = new(Wave(Cream, 1.25f), Puffs(Dust, 12, 1.6f, 0.2f) with { Radius = 0.75f, Height = 0.05f }),
        Finish = new(
            Puffs(Dust, 10, 0.6f, 0.22f) with { Radius = 0.85f, Height = 0.15f },
            Scatter(Motif.Scrap, Cobalt, 12, 1) with { Radius = 0.85f, Rise = (1, 2), Size = (0.1f, 0.14f) }),
    };

    public override SampleShot Sample { get; } = new("ZUVOD_BASH", 1, 0, 2.4f);

    public override Model[] Models => [Rampart];

    /// <summary>The wall of Zuvod's ultimate. Its pieces rise from the floor and circle around the hero.</summary>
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
                var grown = Matrix4x4.CreateScale(MathF.Max(0.01f, risen * PartSize));
                var pose = grown * Matrix4x4.CreateRotationX(-0.12f) * Matrix4x4.CreateRotationY(turn);

                var trail = Node.Position + Paper.Way(turn - 0.45f) * Size * 0.86f;
                sketch.Lay(Motif.Streak, trail, Paper.Way(turn + 1.15f), 0.55f * PartSize, Ice);
                sketch.Add(Rampart, pose * Matrix4x4.CreateTranslation(foot + hop), _stone);
            }
        }
    }
}
