using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The match camera of a scene. It looks at the middle of the arena until it is given somebody to follow.</summary>
sealed class GameplayCameraService
{
    const float Pitch = 55, Distance = 21.4f;

    /// <summary>It looks a little beyond the hero, who is tall and would otherwise stand above the middle of the picture.</summary>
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

    public void SetCameraTarget(Node target) => _follower.SetTarget(target);
}

sealed class GameplayCameraEventsListener(GameplayCameraService camera)
{
    public void OnLocalPlayerCreated(Node view) => camera.SetCameraTarget(view);
}

/// <summary>For whoever needs only to know where on the screen things are.</summary>
sealed class CameraProviderService(GameplayCameraService camera)
{
    public Camera GameplayCamera => camera.Camera;
}

static class Overhead
{
    /// <summary>From the feet of a toy of this height to just above its head, as the match camera shows it, in units of the screen's layout.</summary>
    public static Vector2 Above(float height) => new(0, 38 + height * 81);
}
