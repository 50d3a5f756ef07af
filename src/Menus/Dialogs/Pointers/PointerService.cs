using System.Numerics;

namespace Gorvash.Menus;

enum ePointerType
{
    /// <summary>The hand, and a ring of light around the target. In the 3D world there is no ring.</summary>
    HandAndRing,

    Hand,
}

/// <summary>The hands that tutorials point with: one on the screens and one in the world.</summary>
sealed class PointerService(Scene scene)
{
    ScreenPointer? _screen;
    WorldPointer? _world;
    FocusObject? _focus;

    /// <summary>The node that a hand points at, or null.</summary>
    public Node? Target => _screen?.Target ?? _world?.Target;

    /// <summary>Points at a node on a screen. The offset from its centre is in the units of the layout.</summary>
    public void PointToInterface(Node element, Vector2 offset, ePointerType type)
    {
        (_screen ??= scene.Add(ScreenPointer.Layout()).Require<ScreenPointer>()).ShowPointerOver(element, offset);

        var focus = _focus ??= scene.Add(FocusObject.Layout()).Require<FocusObject>();
        focus.SetOnGameObject(element, hasRing: type == ePointerType.HandAndRing);
    }

    public void PointToWorld(Node thing, Vector3 offset) =>
        (_world ??= scene.Add(WorldPointer.Layout()).Require<WorldPointer>()).ShowWorldPointer(thing, offset);

    /// <summary>Points at a node on a screen or in the 3D world, with the hand for that.</summary>
    public void PointTo(Node target, Vector3 offset, ePointerType type)
    {
        if (target.GetInParents<Canvas>() is null) PointToWorld(target, offset);
        else PointToInterface(target, offset.AsVector2(), type);
    }

    public void HidePointers()
    {
        _world?.Hide();
        HideScreenPointer();
    }

    public void HideScreenPointer()
    {
        _screen?.Hide();
        _focus?.Hide();
    }
}
