using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Client;

/// A world camera that the player can pan and zoom. A scene that has one binds it; the match's camera is not of this kind.
/// Zoom factors run from 0, the nearest, to 1. Durations are seconds.
public interface ICameraService : IDisposable
{
    Camera Camera { get; }

    void Initialize();

    void Tick(float deltaTime);

    /// The lower left and the upper right corner of what may be seen.
    void SetLimits(Node lower, Node upper);

    /// Starts at once. A routine can wait for the result.
    Routine CenterOn(Vector3 point, float duration);

    void ZoomTo(float factor, float duration);

    void CenterOnPoint(Vector3 point, float zoom, float duration);

    /// Shows the position above the middle, by a share of half the window's height.
    void CenterOn(Vector3 position, float zoom, float verticalOffset, float duration);

    /// Stops the player from panning, but not from zooming.
    void Lock();

    void LockOnElement(Node element);

    void Unlock();

    Vector3 ViewportToWorldPoint(Vector2 viewportPoint);

    void HideCamera();

    void ShowCamera();
}
