using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.MatchView.Emitters;

namespace Gorvash.MatchView;

/// A brass plate in the floor. While a booster is still to come, sparks circle over it.
public sealed class BoosterSpawnerViewData(Node onCooldownFx) : Component
{
    public static readonly Model Plate = new(model => model.Add(
        Make.Lathe(24, new(0, 0, "#57394A"), new(0.85f, 0, "#A8642A"), new(0.8f, 0.07f, "#E0A850"), new(0.66f, 0.07f, "#E0A850"),
            new(0.63f, 0.04f, "#57394A"), new(0, 0.04f, "#6E5F80")).Look(0.8f, 0.5f),
        Make.Slab(Make.Star(4, 0.45f, 0.16f), 0.04f, 0.01f).Turn(90).Move(0, 0.05f, 0).Paint("#E0A850").Look(0, 0.5f)));

    public bool IsInCooldown => onCooldownFx.Active;

    public static Node Template()
    {
        var waiting = new Node("Waiting")
        {
            new Particles(
                Underfoot(Motif.Ring, Palette.Cream.WithAlpha(0.55f), 1.1f),
                Circling(Motif.Spark, Palette.Cream, 0.35f) with { Radius = 0.55f, Size = 0.15f, Orbit = 70 }) { PlaysAtOnce = true },
        };
        return new Node("BoosterSpawner") { new BoosterSpawnerViewData(waiting), new ModelRenderer(Plate), waiting };
    }

    public void SetIsBoosterInCooldown(bool isInCooldown) => onCooldownFx.Active = isInCooldown;
}

public sealed class BoosterSpawnerView : GameEntityView<BoosterSpawnerViewData>
{
    public sealed class Factory : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container) =>
            frame.Has<BoosterSpawner>(entity) ? container.Add(BoosterSpawnerViewData.Template()).Add(new BoosterSpawnerView()) : null;
    }
}
