using System.Numerics;
using Gorvash.Client.Services;

namespace Gorvash.Workshop.Cameras;

// For graphs. They name an object of the scene by the id of its `Targetable`.

/// Holds its state until the camera has arrived.
abstract class CenteringAction(ICameraService camera) : FsmStateAction
{
    Routine? _moving;

    public float Duration { get; set; }

    protected abstract Vector3? Point { get; }

    public override void OnEnter()
    {
        _moving = Point is { } point ? camera.CenterOn(point, Duration) : null;
        OnUpdate();
    }

    public override void OnUpdate()
    {
        if (_moving is not { IsDone: false }) Finish();
    }
}

sealed class CenterCameraOnPoint(ICameraService camera) : CenteringAction(camera)
{
    public Vector3 FocusPoint { get; set; }

    protected override Vector3? Point => FocusPoint;
}

sealed class CenterCameraOnElement(ICameraService camera, NodeTree tree) : CenteringAction(camera)
{
    public string SceneObject { get; set; } = "";

    protected override Vector3? Point => SceneObjects.Find(tree, SceneObject)?.Position;
}

sealed class LockCamera(ICameraService camera) : InstantAction
{
    protected override void Act() => camera.Lock();
}

sealed class LockCameraOnElement(ICameraService camera, NodeTree tree) : InstantAction
{
    public string SceneObject { get; set; } = "";

    protected override void Act()
    {
        if (SceneObjects.Find(tree, SceneObject) is { } element) camera.LockOnElement(element);
    }
}

sealed class UnlockCameraFromSceneElement(ICameraService camera) : InstantAction
{
    protected override void Act() => camera.Unlock();
}

static class SceneObjects
{
    public static Node? Find(NodeTree tree, string id)
    {
        var node = tree.Service<TargetableService>().GetTarget(id)?.Node;
        if (node is null) Log.Error($"A graph sends the camera to '{id}', but no target has that id.");
        return node;
    }
}
