using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Game;

static class Renderers
{
    /// From back to front.
    public static IRenderer[] For(NodeTree tree) =>
    [
        new UIRenderer(tree),
    ];
}
