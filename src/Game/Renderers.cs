using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Game;

public static class Renderers
{
    /// <summary>From back to front.</summary>
    public static IRenderer[] For(NodeTree tree) =>
    [
        new WorldRenderer(tree),
        new UIRenderer(tree),
    ];
}
