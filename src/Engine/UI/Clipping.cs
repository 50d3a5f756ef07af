namespace Gorvash.Engine.UI;

/// What lies below this node is neither seen nor touched outside its rectangle.
public sealed class Clipping : Component;
