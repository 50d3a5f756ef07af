namespace Gorvash.Engine.UI;

/// Declares that the graphics after it on its node cover the whole window. Nothing behind it can be touched,
/// and while no group fades it, nothing behind it is drawn: neither UI nor world.
public sealed class Curtain : Component, IPointerTarget;
