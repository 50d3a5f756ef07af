using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class DoorViewData(Node[] pieces, DoorAnimations animations) : Component
{
    public const string Dust = "DOOR_DUST";

    public DoorAnimations Animations => animations;

    /// <summary>The pieces of the door, each of which raises dust when the door opens.</summary>
    public IReadOnlyList<Node> Pieces => pieces;

    /// <summary>The dust effect, with enough copies for all the walls that sink at once when a fight begins.</summary>
    internal static ParticleSetup Effect => new(Dust, () => new ParticleEffectView().With(Emitters.Puffs(Palette.Dust, 3, 2, 0.3f)), 72);

    internal static Node Template(DoorLook look, StageLayout.Wall wall)
    {
        var row = new Node("Row") { LocalPosition = new Vector3(wall.At.X, 0, wall.At.Y), Yaw = wall.Yaw };
        var pieces = new Node[Math.Max(1, (int)MathF.Round(wall.Length))];
        float width = wall.Length / pieces.Length;
        for (int i = 0; i < pieces.Length; i++)
        {
            pieces[i] = row.Add(new Node("Piece") { new ModelRenderer(look.Piece) { Material = { Outline = 2.1f, Rim = 0.25f } } });
            pieces[i].LocalPosition = new Vector3((i + 0.5f) * width - wall.Length / 2, 0, 0);
            pieces[i].LocalScale = new Vector3(width, 1, wall.Thickness);
        }

        var animations = new DoorAnimations(pieces);
        return new Node(look.Name) { new DoorViewData(pieces, animations), animations, row };
    }
}

/// <summary>A door or a sinking wall, as long as its collider and in the same place. Its entity needs no transform.</summary>
sealed class DoorEntityView : GameEntityView<DoorViewData>
{
    public sealed class Factory : IEntityViewFactory
    {
        public GameEntityView? Create(Frame frame, EntityRef entity, Node container)
        {
            if (!frame.TryGet<DoorCollider>(entity, out var door)) return null;
            if (door.Value.ColliderIndex(frame) is not (>= 0 and var index)) return null;

            var name = frame.Get<View>(entity).Name(frame);
            var look = Array.Find(DoorLook.All, look => look.Name == name) ?? DoorLook.All[0];
            var wall = StageLayout.WallOf(frame.Map.StaticColliders[index]);
            return container.Add(DoorViewData.Template(look, wall)).Add(new DoorEntityView());
        }
    }
}

/// <summary>Sinks the pieces of a door from its middle outwards, each after a small hop; closing plays that backwards.</summary>
sealed class DoorAnimations(Node[] pieces) : Component
{
    /// <summary>Duration in seconds, and the share of it by which the outermost pieces start later.</summary>
    const float Seconds = 0.9f, Ripple = 0.45f;

    float _progress;

    public bool IsOpened { get; private set; }

    public void TriggerOpen() => IsOpened = true;

    public void TriggerClose() => IsOpened = false;

    protected override void OnLateUpdate()
    {
        if (_progress == (IsOpened ? 1 : 0)) return;

        _progress = Math.Clamp(_progress + (IsOpened ? Clock.Delta : -Clock.Delta) / Seconds, 0, 1);
        for (int i = 0; i < pieces.Length; i++)
        {
            float fromMiddle = MathF.Abs(2 * (i + 0.5f) / pieces.Length - 1);
            float share = Math.Clamp((_progress - fromMiddle * Ripple) / (1 - Ripple), 0, 1);

            // The floor doesn't hide what is below it, so a piece shrinks to floor level instead of moving down.
            pieces[i].LocalScale = pieces[i].LocalScale with { Y = MathF.Max(0.01f, (1 - share) * (1 + 2 * share)) };
            pieces[i].Active = share < 1;
        }
    }
}
