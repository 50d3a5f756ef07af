/*
 * Gives state machines the actions that move, lock and unlock the camera. A centring action takes
 * the point from its subclass once, on entering the state, starts the move and then polls it on
 * each update. The lock actions do their work in a single `Act`.
 */
using System.Numerics;

namespace Gorvash.Shell;

/// <summary>Holds its state until the camera has arrived. With no point to go to, it finishes at once.</summary>
abstract class CenteringAction(ICameraService camera) : FsmStateAction
{
    Routine? _moving;

    public FsmVariable<float> Duration { get; set; } = new(0);

    protected abstract Vector3? Point { get; }

    public override void OnEnter()
    {
        _moving = Point is { } point ? camera.CenterOn(point, Duration.Value) : null;
        // Checks at once, so a state without a move ends on entering and doesn't wait for the next
        // update.
        OnUpdate();
    }

    public override void OnUpdate()
    {
        // The pattern holds for null as well as for a finished move.
        if (_moving is not { IsDone: false }) Finish();
    }
}

sealed class CenterCameraOnPoint(ICameraService camera) : CenteringAction(camera)
{
    public FsmVariable<Vector3> FocusPoint { get; set; } = new(Vector3.Zero);

    protected override Vector3? Point => FocusPoint.Value;
}

sealed class CenterCameraOnElement(ICameraService camera) : CenteringAction(camera)
{
    public FsmVariable<Node?> SceneObject { get; set; } = new(null);

    protected override Vector3? Point => SceneObject.Value?.Position;
}

sealed class LockCamera(ICameraService camera) : InstantAction
{
    protected override void Act() => camera.Lock();
}

sealed class LockCameraOnElement(ICameraService camera) : InstantAction
{
    public FsmVariable<Node?> SceneObject { get; set; } = new(null);

    protected override void Act()
    {
        // Without an element the camera is still locked, just not on anything.
        if (SceneObject.Value is { } element) camera.LockOnElement(element);
        else camera.Lock();
    }
}

sealed class UnlockCameraFromSceneElement(ICameraService camera) : InstantAction
{
    protected override void Act() => camera.Unlock();
}
