using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// The match camera of a scene. It looks at the middle of the arena until it is given somebody to follow.
sealed class GameplayCameraService
{
    const float Pitch = 55, Distance = 21.4f;

    /// It looks a little beyond the hero, who is tall and would otherwise stand above the middle of the picture.
    static readonly Vector3 Beyond = new(0, 0, 0.4f);

    readonly FollowTarget _follower = new();
    readonly CameraShake _shake = new();

    public GameplayCameraService(Scene scene)
    {
        scene.Add(new Node("MatchCamera") { _follower, new Node("Shake") { _shake, new Node("Eye") { Camera } } });
        Camera.Aim(Beyond, Pitch, Distance);
    }

    public Camera Camera { get; } = new()
    {
        FieldOfView = 30, Vignette = 0.62f, NarrowestAspect = 16f / 9, Near = 12, Far = 60, Background = Colour.Rgb(0x2F3A26),
    };

    /// The place on the floor that it follows.
    public Vector3 Focus => _follower.Node.Position;

    public void SetCameraTarget(Node target) => _follower.SetTarget(target);

    /// From 0 to 1.
    public void Shake(float strength) => _shake.Shake(strength);
}

sealed class GameplayCameraEventsListener(GameplayCameraService camera)
{
    public void OnLocalPlayerCreated(Node view) => camera.SetCameraTarget(view);
}

/// For the widgets that are placed over the world.
sealed class CameraProviderService(GameplayCameraService camera)
{
    public Camera GameplayCamera => camera.Camera;
}
