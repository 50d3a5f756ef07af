/*
 * Puts moving, zooming, locking and following behind one service for a bounded camera. `Tick` goes
 * one of two ways: with an element locked on, a spring moves the camera's node after it, and
 * otherwise the bounds follow the player's drag or glide on. The centring methods start a move of
 * the bounds and, where a zoom is given, a zoom tween beside it. Without a zoom component, the
 * zoom factor reads 0 and setting it does nothing.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shell;

sealed class CameraService(CameraBounds3d worldCamera, CameraBounds3dZoom? worldCameraZoom) : ICameraService
{
    /// <summary>
    /// While the camera follows an element, it stands this far from the position that would centre the element,
    /// and this much nearer for each unit of the element's height.
    /// </summary>
    const float ZOOM_POINT_FACTOR = -4, Y_OBJECT_FACTOR = 1.2f;

    const float SmoothSeconds = .3f;

    Vector3 _velocity;
    Tween? _zooming;

    public Camera Camera => worldCamera.CurrentCamera;

    public Node? ElementLockedOn { get; private set; }

    /// <summary>While true, centring with an offset does nothing.</summary>
    public bool Disabled { get; set; }

    public float ZoomFactor { get => worldCameraZoom?.ZoomFactor ?? 0; set => worldCameraZoom?.ApplyZoom(value); }

    public void Initialize() => worldCamera.Initialize();

    public void Dispose() => worldCamera.Dispose();

    public void Tick(float deltaTime)
    {
        if (ElementLockedOn is { IsGone: false } element) FocusOnWorldPointSmooth(element.Position, deltaTime);
        else worldCamera.Tick(deltaTime);
    }

    public void SetLimits(Node lower, Node upper)
    {
        worldCamera.LowerBound = lower;
        worldCamera.UpperBound = upper;
        worldCamera.RepositionCamera();
    }

    public Routine CenterOn(Vector3 point, float duration)
    {
        // The bounds also call back when a newer move interrupts this one, so the routine ends
        // then too. With a duration of 0, the flag is set before the routine starts.
        var finished = false;
        worldCamera.MoveCamera(point, duration, () => finished = true);
        return worldCamera.StartRoutine(Arrive());

        IEnumerator<Wait> Arrive()
        {
            while (!finished) yield return Wait.Frame;
        }
    }

    public void ZoomTo(float factor, float duration)
    {
        _zooming?.Kill();
        if (worldCameraZoom is null) Log.Error("WorldCameraZoom is null.");
        else _zooming = worldCameraZoom.ApplyZoomTween(Math.Clamp(factor, 0, 1), duration).Eased(Ease.OutBack);
    }

    public void CenterOnPoint(Vector3 point, float zoom, float duration)
    {
        CenterOn(point, duration);
        ZoomTo(zoom, duration);
    }

    public void CenterOn(Vector3 position, float zoom, float verticalOffset, float duration)
    {
        if (!Disabled) CenterOnPoint(position + CalculatePositionOffset(zoom, verticalOffset), zoom, duration);
    }

    public void Lock() => worldCamera.UnsubscribeToEvents();

    public void LockOnElement(Node element)
    {
        Lock();
        ElementLockedOn = element;
    }

    /// <summary>
    /// Locks aren't counted: one call releases the dragging however often it was locked, and drops
    /// the followed element.
    /// </summary>
    public void Unlock()
    {
        worldCamera.SubscribeToEvents();
        ElementLockedOn = null;
    }

    public Vector3 ViewportToWorldPoint(Vector2 viewportPoint) => worldCamera.GetProjectedViewportPoint(viewportPoint);

    public void HideCamera() => Camera.Enabled = false;

    public void ShowCamera() => Camera.Enabled = true;

    /// <summary>Converts a part of half the picture's height to a distance on the ground, as it will be at the new zoom.</summary>
    Vector3 CalculatePositionOffset(float zoom, float screenFraction)
    {
        var before = ZoomFactor;
        // Setting the zoom moves the camera at once, so the next line measures at the new
        // distance. It runs from the top edge to the middle, so a positive fraction makes the
        // position appear above the middle.
        ZoomFactor = zoom;
        var halfHeight = ViewportToWorldPoint(new(.5f, .5f)) - ViewportToWorldPoint(new(.5f, 1));
        ZoomFactor = before;
        return halfHeight * screenFraction;
    }

    void FocusOnWorldPointSmooth(Vector3 target, float deltaTime)
    {
        var centring = worldCamera.GetCameraTargetPosition(target);
        // Flattened, so that the shift keeps the camera's height. For an element at height 0 the
        // goal is 4 units behind the centring position, and at height 1 only 2.8.
        var towards = CameraBounds3d.Direction((target - centring) with { Y = 0 });
        var goal = centring + towards * (ZOOM_POINT_FACTOR + Y_OBJECT_FACTOR * target.Y);

        // One exact step of a critically damped spring.
        const float Stiffness = 2 / SmoothSeconds;
        // `push` needs the old velocity, so it is calculated before the update. The stiffness is 2
        // / .3, about 6.7 per second: from rest and with a goal that stands still, 41 % of the
        // offset is left after .3 seconds at any frame rate.
        var offset = worldCamera.Node.Position - goal;
        var push = (_velocity + Stiffness * offset) * deltaTime;
        var decay = MathF.Exp(-Stiffness * deltaTime);
        _velocity = (_velocity - Stiffness * push) * decay;
        worldCamera.Node.Position = goal + (offset + push) * decay;
    }
}
