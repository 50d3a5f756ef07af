using System.Numerics;

namespace Gorvash.Workshop;

static class Tools
{
    /// Builds a template at the scene's origin, and hands out one of its components.
    public static T Instantiate<T>(Func<Node> template, Scene scene) where T : Component =>
        Instantiate<T>(template, scene.Root, Vector3.Zero, Quaternion.Identity, worldPositionStays: true);

    /// Position and rotation are the world's if they are to stay, and else the parent's.
    public static T Instantiate<T>(Func<Node> template, Node parent, Vector3 position, Quaternion rotation, bool worldPositionStays)
        where T : Component
    {
        var node = template();
        node.LocalPosition = position;
        node.LocalRotation = rotation;
        parent.Add(node);
        if (worldPositionStays) (node.Position, node.Rotation) = (position, rotation);
        return node.Require<T>();
    }
}
