using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shell;

interface ISelectServiceEventsListener
{
    void OnSceneObjectSelected(Node sceneObject);
}

/// <summary>
/// Reports taps on things in the world, for scenes whose scripts wait for them.
/// Bind it there with `RegisterOnNode`, in place of the game's own service.
/// </summary>
sealed class SelectService(NodeTree tree, UIStage stage, ISelectServiceEventsListener listener) : Component, ISelectService
{
    /// <summary>In pixels. A press that moves further is a drag, not a tap.</summary>
    const float TapSlack = 12;

    readonly GorvashSelectService _filter = new(stage);
    Vector2? _pressedAt;

    public bool IsSubscribedToEvents { get; private set; }

    public string ObjectNameFilter => _filter.ObjectNameFilter;

    public void Initialize()
    {
        Unlock();
        IsSubscribedToEvents = true;
    }

    public void Lock(string objectName) => _filter.Lock(objectName);

    public void Unlock() => _filter.Unlock();

    public void Dispose() => IsSubscribedToEvents = false;

    protected override void OnUpdate()
    {
        // The pointer counts from the top of the window; menus and camera count from its bottom.
        var pixel = tree.Input.Pointer with { Y = tree.ScreenSize.Y - tree.Input.Pointer.Y };
        if (tree.Input.WasPressed(Key.MouseLeft)) _pressedAt = IsOverMenus(pixel) ? null : pixel;
        if (!IsSubscribedToEvents || !tree.Input.WasReleased(Key.MouseLeft)) return;
        if (_pressedAt is not { } start || Vector2.Distance(start, pixel) > TapSlack || IsOverMenus(pixel)) return;

        if (NearestAt(pixel) is { } node && (ObjectNameFilter == "" || node.Name == ObjectNameFilter))
            listener.OnSceneObjectSelected(node);
    }

    bool IsOverMenus(Vector2 pixel) => stage.TargetAt(pixel) is not null;

    Node? NearestAt(Vector2 pixel)
    {
        if (Camera.Of(tree) is not { } camera) return null;

        var direction = camera.ViewportToDirection(pixel / tree.ScreenSize);
        return tree.Running<TapTarget>()
            .Select(target => (target.Node, Distance: target.DistanceAlong(camera.Node.Position, direction)))
            .Where(hit => hit.Distance is not null)
            .OrderBy(hit => hit.Distance)
            .FirstOrDefault().Node;
    }
}

/// <summary>Lets its node be tapped in the world, as a ball around its position.</summary>
sealed class TapTarget(float radius) : Component
{
    /// <summary>
    /// Returns the distance along a ray at which the ball begins, or null if the ray misses. The direction must have length 1.
    /// </summary>
    internal float? DistanceAlong(Vector3 origin, Vector3 direction)
    {
        var way = Node.Position - origin;
        var along = Vector3.Dot(way, direction);
        var depthSquared = radius * radius - (way.LengthSquared() - along * along);
        return along > 0 && depthSquared >= 0 ? along - MathF.Sqrt(depthSquared) : null;
    }
}
