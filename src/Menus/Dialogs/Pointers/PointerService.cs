using System.Numerics;

namespace Gorvash.Menus;

enum ePointerType
{
    /// On a screen its target lies in a ring of light.
    HandAndRing,

    Hand,
}

/// The hands that tutorials point with: one on the screens and one in the world.
sealed class PointerService(Scene scene)
{
    ScreenPointer? _screen;
    WorldPointer? _world;
    FocusObject? _focus;

    /// What a hand points at.
    public Node? Target => _screen?.Target ?? _world?.Target;

    /// The offset is in units, from the middle of the element.
    public void PointToInterface(Node element, Vector2 offset, ePointerType type)
    {
        (_screen ??= scene.Add(ScreenPointer.Layout()).Require<ScreenPointer>()).ShowPointerOver(element, offset);

        (_focus ??= scene.Add(FocusObject.Layout()).Require<FocusObject>()).SetOnGameObject(element, hasRing: type == ePointerType.HandAndRing);
    }

    public void PointToWorld(Node thing, Vector3 offset) =>
        (_world ??= scene.Add(WorldPointer.Layout()).Require<WorldPointer>()).ShowWorldPointer(thing, offset);

    /// With whichever hand fits.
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
