namespace Gorvash.Engine.UI;

/// A promise that what comes after it on its node paints over the whole window. Nothing behind it can be touched,
/// and while no group fades it, nothing behind it is drawn: neither UI nor world.
public sealed class Curtain : Component, IPointerTarget;
