using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The match camera of a scene. It looks at the middle of the arena until it is given somebody to follow.</summary>
sealed class GameplayCameraService
{
    const float Pitch = 55, Distance = 21.4f;

    /// <summary>Offset from the hero to where the camera looks. Heroes are tall, and would otherwise appear above the middle.</summary>
    static readonly Vector3 Beyond = new(0, 0, 0.4f);

    readonly FollowTarget _follower = new();

    public GameplayCameraService(Scene scene)
    {
        scene.Add(new Node("MatchCamera") { _follower, new Node("Eye") { Camera } });
        Camera.Aim(Beyond, Pitch, Distance);
    }

    public Camera Camera { get; } = new()
    {
        FieldOfView = 30, Vignette = 0.62f, NarrowestAspect = 16f / 9, Near = 12, Far = 60, Background = Colour.Rgb(0x2F3A26),
    };

    /// <summary>The node that stands where the hero is, and stays where it fell.</summary>
    public Node Focus => _follower.Node;

    public void SetCameraTarget(Node target) => _follower.SetTarget(target);
}

sealed class GameplayCameraEventsListener(GameplayCameraService camera)
{
    public void OnLocalPlayerCreated(Node view) => camera.SetCameraTarget(view);
}

/// <summary>Provides the match camera to code that only converts between world and screen positions.</summary>
sealed class CameraProviderService(GameplayCameraService camera)
{
    public Camera GameplayCamera => camera.Camera;
}

static class Overhead
{
    /// <summary>Returns the offset from a toy's feet to just above its head, in layout units. `height` is in world units.</summary>
    public static Vector2 Above(float height) => new(0, 38 + height * 81);
}
