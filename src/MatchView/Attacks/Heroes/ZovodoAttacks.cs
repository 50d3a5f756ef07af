using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Zovodo flicks drops of wine. For its ultimate it drinks from everybody around.</summary>
sealed class ZovodoAttacks() : HeroAttacks("Zovodo")
{
    public override AttackLook[] Attacks { get; } =
    [
        PaperShot("ZOVODO_DROP", 0.3f, Blood, Bead, Scatter(Motif.Bead, Blood, 4, 3), Wake(Motif.Bead, Blood, 14, 0.16f)),
        Aura("ZOVODO_THIRST", Wine.WithAlpha(0.7f), () => new Whirlpool()) with { Impact = [Scatter(Motif.Bead, Blood, 3, 2)] },
    ];

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Blood, 0.25f), Gathering(Motif.Bead, Blood, 7, 0.25f)),
        Start = new(Wave(Blood, 1.1f), Light(Blood, 1.8f, 0.5f)),
        Finish = new(Scatter(Motif.Bat, Wine, 5, 1.2f) with
        {
            Radius = 0.9f,
            Height = 0.25f,
            Rise = 1,
            Gravity = 0,
            Size = 0.17f,
            Spin = 0,
        }),
    };

    public override SampleShot Sample { get; } = new("ZOVODO_DROP", 0.25f, 10, 4);

    static Node Bead() => Head(new(Motif.Bead, 0.66f, Blood) { Behind = 0.25f, Flutter = 0.08f });

    /// <summary>The effect of Zovodo's ultimate: wine that spirals in from the rim and up into its cup, with bats around it.</summary>
    sealed class Whirlpool : Figure
    {
        const int Streams = 5, DropsAStream = 4, Bats = 5;

        public override void Draw(Sketch sketch)
        {
            var reach = Size * Paper.Popped(Age, 0, 0.25f);
            for (var stream = 0; stream < Streams; stream++)
                for (var drop = 0; drop < DropsAStream; drop++)
                {
                    var come = (Age * 0.8f + (drop + stream * 0.4f) / DropsAStream) % 1;
                    var at = OnStream(stream, come, reach);
                    var radius = 0.44f * Sums.Smooth(0, 0.15f, come) * (1 - 0.6f * come * come) * PartSize;
                    sketch.Point(Motif.Bead, at, OnStream(stream, come + 0.02f, reach) - at, radius, Blood, longer: 1.2f);
                }

            for (var bat = 0; bat < Bats; bat++)
            {
                var beat = MathF.Sin(Age * 22 + bat * 2);
                var at = Node.Position + Paper.Way(bat * MathF.Tau / Bats - Age * 1.5f) * reach + Vector3.UnitY * (0.7f + 0.08f * beat);
                sketch.AddFacing(Motif.Bat, at, 0.6f * PartSize, Wine, solid: 1, turn: 0.15f * beat, longer: 0.85f + 0.2f * beat);
            }
        }

        Vector3 OnStream(int stream, float come, float reach) =>
            Node.Position + Paper.Way(stream * MathF.Tau / Streams + come * 2.2f + Age * 0.6f) * (reach * 0.94f * (1 - come))
            + Vector3.UnitY * (0.3f + 2.2f * come * come * come);
    }
}
