using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

/// <summary>A booster that waits to be taken: it floats in its own light, and blinks before it goes.</summary>
sealed class BoosterView : GameEntityView
{
    const float WarningSeconds = 4;

    Floating _toy = null!;

    /// <summary>False, so that the booster disappears as soon as a hero is predicted to take it.</summary>
    public override bool OutlivesPrediction => false;

    public static Node Template(BoosterToy booster) => new(booster.Name)
    {
        new Lamp(booster.Colour, 2.6f),
        new Particles(
            Wave(booster.Colour, 3.5f, 0.8f),
            Underfoot(Motif.Soft, booster.Colour, 1.3f) with { Solid = 0.4f },
            Rising(booster.Motif, booster.Colour, 5, 0.2f) with { Height = (0.1f, 0.6f), Lift = 0 }) { PlaysAtOnce = true },
        new Node("Toy")
        {
            new Floating(),
            new ModelRenderer(booster.Model) { Material = { Outline = 3 } },
            new Halo(0.7f, booster.Colour.WithAlpha(0.25f)) { Lift = 0.6f },
            new Shadow(0.3f),
        },
    };

    /// <summary>The effects that play when a booster is taken.</summary>
    public static IEnumerable<ParticleSetup> Effects() =>
        from booster in BoosterToy.All
        select new ParticleSetup($"{booster.Name}_PICKED", () => new ParticleEffectView().With(Picked(booster)), 1);

    protected override void Initialize() => _toy = Node.GetInChildren<Floating>()!;

    protected override void Dispose() { }

    protected override void OnUpdate() =>
        _toy.Blinks = Runner.CurrentPredictedFrame.TryGet<Booster>(EntityRef, out var booster)
            && booster.Value.Timer.TimeLeft.ToFloat() < WarningSeconds;

    static Emitter[] Picked(BoosterToy booster) =>
    [
        Wave(booster.Colour, 2.4f, 0.5f),
        Light(booster.Colour, 3.5f, 0.6f),
        Scatter(booster.Motif, booster.Colour, 12, 4.5f) with { Height = 1, Size = (0.22f, 0.34f), Spin = 0 },
        new()
        {
            Burst = 1, Life = 0.6f, Height = 1.6f, Rise = 5, Drag = 3, Model = booster.Model, Size = 1.4f, Growth = Pop, Spin = 240,
        },
    ];

    /// <summary>Creates the view of a booster. The name of the prototype's `View` says which toy it shows.</summary>
    public sealed class Factory : IEntityViewFactory
    {
        readonly Catalogue<Node> _templates = new("booster", () => Template(BoosterToy.All[0]));

        public Factory()
        {
            foreach (var booster in BoosterToy.All) _templates.Add(booster.Name, () => Template(booster));
        }

        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.Has<Booster>(entity) ? container.Add(_templates.Make(frame.Get<View>(entity).Name(frame))).Add(new BoosterView()) : null;
    }

    /// <summary>Makes the toy float and sway. It leans back, so that the camera above sees its side.</summary>
    sealed class Floating : Component
    {
        float _age;

        public bool Blinks { get; set; }

        protected override void OnLateUpdate()
        {
            _age += Clock.Delta;
            Node.LocalPosition = new Vector3(0, 1 + 0.12f * MathF.Sin(_age * 2.5f), 0);
            Node.Rotation = Quaternion.CreateFromYawPitchRoll(0, 0.55f, 0) * Quaternion.CreateFromYawPitchRoll(
                MathF.PI + 0.5f * MathF.Sin(_age * 1.7f), 0, 0.15f * MathF.Sin(_age * 3));
            Node.LocalScale = new Vector3(1.25f * Sums.Smooth(0, 0.3f, _age) * (Blinks ? 0.85f + 0.2f * MathF.Sin(_age * 18) : 1));
        }
    }
}
