using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>A brass button that opens a door. It glows while it can be used. Once its door is open, it stays down, unlit.</summary>
sealed class DoorSwitchView(ModelRenderer button, Node beckoning) : GameEntityView
{
    const float PressedHeight = 0.35f;

    static readonly Model Socket = new(model => model.Add(
        Make.Turned("#5A48A8", 20, 0.74f, 0, 0.7f, 0.07f, 0.58f, 0.07f, 0.56f, 0.02f, 0, 0.02f).Look(0.8f, 0.2f)));

    static readonly Model Button = new(model => model.Add(
        Make.Turned("#E0A02E", 20, 0.52f, 0, 0.52f, 0.17f, 0.45f, 0.23f, 0, 0.23f).Look(1, 0.5f),
        Make.Ball(0.14f, 0.02f, 0.14f, 12, 4).Move(0, 0.235f, 0.1f).Paint("#3B3454").Look(0, 0),
        Make.Box(0.13f, 0.04f, 0.34f, 0.015f).Move(0, 0.235f, -0.1f).Paint("#3B3454").Look(0, 0)));

    internal static Model[] Models => [Socket, Button];

    protected override void Initialize() { }

    protected override void Dispose() { }

    protected override void OnLateUpdate()
    {
        var frame = Runner.CurrentPredictedFrame;
        if (!frame.TryGet<DoorSwitch>(EntityRef, out var doorSwitch)) return;

        bool isOpen = frame.TryGet<DoorCollider>(doorSwitch.Value.DoorCollider, out var door) && door.Value.IsOpen(frame);
        beckoning.Active = doorSwitch.Value.IsAvailable && !isOpen;
        button.Material.Lit = !isOpen;
        var height = float.Lerp(button.Node.LocalScale.Y, isOpen ? PressedHeight : 1, MathF.Min(1, Clock.Delta * 14));
        button.Node.LocalScale = new Vector3(1, height, 1);
    }

    public sealed class Factory : IEntityViewFactory
    {
        StageLayout? _layout;

        public GameEntityView? Create(Frame frame, EntityRef entity, Node container)
        {
            if (!frame.Has<DoorSwitch>(entity)) return null;

            _layout ??= new StageLayout(frame.Map);
            var place = frame.Get<Transform2D>(entity).Position.ToVector2();
            var wire = _layout.Wires.MinBy(wire => Vector2.Distance(wire.Switch, place));
            var button = new ModelRenderer(Button);
            var beckoning = new Node("Beckoning")
            {
                new Lamp(Palette.Gold.WithAlpha(0.6f), 1.8f),
                new Particles(Emitters.Rising(Motif.Spark, Palette.Gold, 3, 0.16f) with { Height = 0.3f }) { PlaysAtOnce = true },
                new Studs(wire?.Studs ?? []),
            };
            var node = new Node("Switch") { new ModelRenderer(Socket), new Node("Button") { button }, beckoning };
            return container.Add(node).Add(new DoorSwitchView(button, beckoning));
        }
    }

    /// <summary>Light that runs along the floor to the door.</summary>
    sealed class Studs(Vector2[] places) : Visual
    {
        const float PerSecond = 14, Apart = 12;

        public override void Draw(Sketch sketch)
        {
            for (var i = 0; i < places.Length; i++)
            {
                var at = new Vector3(places[i].X, 0, places[i].Y);
                if (!sketch.Lens.Sees(at, 0.2f)) continue;

                var glow = 1 - (sketch.Time * PerSecond + places.Length * Apart - i) % Apart / Apart;
                sketch.Lay(Motif.Disc, at, Vector3.UnitZ, 0.09f + 0.03f * glow, Palette.Gold.WithAlpha(0.45f + 0.5f * glow));
            }
        }
    }
}
