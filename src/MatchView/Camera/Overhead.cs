using System.Numerics;

namespace Gorvash.MatchView;

static class Overhead
{
    /// From the feet of a toy of this height to just above its head, as the match camera shows it, in units of the screen's layout.
    public static Vector2 Above(float height) => new(0, 38 + height * 81);
}
