using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

/// <summary>
/// The stone plate on which boosters appear. It is plain, so that nobody takes it for a prize.
/// Sparks circle above it while a booster is still to come.
/// </summary>
sealed class BoosterSpawnerViewData(Node onCooldownFx) : Component
{
    const string Stone = "#9C866E", Dark = "#6B5A62";

    public static readonly Model Plate = new(model => model.Add(
        Make.Lathe(24, new(0, 0, Dark), new(0.9f, 0, Dark), new(0.86f, 0.05f, Stone), new(0.68f, 0.05f, Stone), new(0.65f, 0.03f, Dark),
            new(0, 0.03f, Dark)).Look(0.4f, 0.1f),
        Make.Slab(Make.Star(4, 0.45f, 0.16f), 0.03f, 0.01f).Turn(90).Move(0, 0.04f, 0).Paint(Stone).Look(0, 0.1f)));

    public bool IsInCooldown => onCooldownFx.Active;

    public static Node Template()
    {
        var waiting = new Node("Waiting")
        {
            new Particles(
                Underfoot(Motif.Ring, Palette.Cream.WithAlpha(0.25f), 1.1f),
                Circling(Motif.Spark, Palette.Cream, 0.35f) with { Radius = 0.55f, Size = 0.15f, Orbit = 70 }) { PlaysAtOnce = true },
        };
        return new Node("BoosterSpawner") { new BoosterSpawnerViewData(waiting), new ModelRenderer(Plate), waiting };
    }

    public void SetIsBoosterInCooldown(bool isInCooldown) => onCooldownFx.Active = isInCooldown;
}

sealed class BoosterSpawnerView : GameEntityView<BoosterSpawnerViewData>
{
    public sealed class Factory : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.Has<BoosterSpawner>(entity) ? container.Add(BoosterSpawnerViewData.Template()).Add(new BoosterSpawnerView()) : null;
    }
}
