using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Client;

/// <summary>
/// A camera in the 3D world that the player can pan and zoom. Scenes that have one register it. The match uses another kind of camera.
/// Zoom factors run from 0, the nearest, to 1. Durations are in seconds.
/// </summary>
public interface ICameraService : IDisposable
{
    Camera Camera { get; }

    void Initialize();

    void Tick(float deltaTime);

    /// <summary>Limits the visible area. The nodes mark its lower left and its upper right corner.</summary>
    void SetLimits(Node lower, Node upper);

    /// <summary>Starts to move the camera to a point. Another routine can wait for the returned one.</summary>
    Routine CenterOn(Vector3 point, float duration);

    void ZoomTo(float factor, float duration);

    void CenterOnPoint(Vector3 point, float zoom, float duration);

    /// <summary>Shows the position above the window's centre, by `verticalOffset` times half the window's height.</summary>
    void CenterOn(Vector3 position, float zoom, float verticalOffset, float duration);

    /// <summary>Stops the player from panning, but not from zooming.</summary>
    void Lock();

    void LockOnElement(Node element);

    void Unlock();

    Vector3 ViewportToWorldPoint(Vector2 viewportPoint);

    void HideCamera();

    void ShowCamera();
}
