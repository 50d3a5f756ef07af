using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Game;

public static class Renderers
{
    /// <summary>Returns the renderers in the order in which they draw, from back to front.</summary>
    public static IRenderer[] For(NodeTree tree) =>
    [
        new WorldRenderer(tree),
        new UIRenderer(tree),
    ];
}
