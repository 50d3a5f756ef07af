using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Client;

/// <summary>
/// A world camera that the player can pan and zoom. A scene that has one binds it; the match's camera is not of this kind.
/// Zoom factors run from 0, the nearest, to 1. Durations are seconds.
/// </summary>
public interface ICameraService : IDisposable
{
    Camera Camera { get; }

    void Initialize();

    void Tick(float deltaTime);

    /// <summary>The lower left and the upper right corner of what may be seen.</summary>
    void SetLimits(Node lower, Node upper);

    /// <summary>Starts at once. A routine can wait for the result.</summary>
    Routine CenterOn(Vector3 point, float duration);

    void ZoomTo(float factor, float duration);

    void CenterOnPoint(Vector3 point, float zoom, float duration);

    /// <summary>Shows the position above the middle, by a share of half the window's height.</summary>
    void CenterOn(Vector3 position, float zoom, float verticalOffset, float duration);

    /// <summary>Stops the player from panning, but not from zooming.</summary>
    void Lock();

    void LockOnElement(Node element);

    void Unlock();

    Vector3 ViewportToWorldPoint(Vector2 viewportPoint);

    void HideCamera();

    void ShowCamera();
}
