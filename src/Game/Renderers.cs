using Gorvash.Engine;

namespace Gorvash.Game;

static class Renderers
{
    /// From back to front.
    public static IRenderer[] For(NodeTree tree) =>
    [
    ];
}
