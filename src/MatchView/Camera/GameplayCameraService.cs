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

/// For whoever needs only to know where on the screen things are.
sealed class CameraProviderService(GameplayCameraService camera)
{
    public Camera GameplayCamera => camera.Camera;
}

/// Rattles its node about its parent. A hail of small blows never shakes harder than the hardest of them.
sealed class CameraShake : Component
{
    const float Reach = 0.42f, CalmsPerSecond = 2.2f, Haste = 34;

    float _strength;

    /// From 0 to 1.
    public void Shake(float blow) => _strength = Math.Clamp(blow, _strength, 1);

    protected override void OnUpdate()
    {
        if (_strength == 0) return;
        _strength = MathF.Max(0, _strength - CalmsPerSecond * Clock.Delta);

        float time = (float)(Clock.Time % 600) * Haste;
        Node.LocalPosition = new Vector3(Sums.Noise(time, 0) * 2 - 1, 0, Sums.Noise(time, 7) * 2 - 1) * (Reach * _strength);
    }
}

static class Overhead
{
    /// From the feet of a toy of this height to just above its head, as the match camera shows it, in units of the screen's layout.
    public static Vector2 Above(float height) => new(0, 38 + height * 81);
}
