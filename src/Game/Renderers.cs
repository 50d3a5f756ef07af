using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Game;

public static class Renderers
{
    /// From back to front.
    public static IRenderer[] For(NodeTree tree) =>
    [
        new WorldRenderer(tree),
        new UIRenderer(tree),
    ];
}
