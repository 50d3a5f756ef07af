using System.Runtime;
using Gorvash.Client.Game;

namespace Gorvash.Game;

/// Most of a start is spent compiling. The runtime notes what this start compiles, and does so ahead, on another core, in the next.
static class WarmStart
{
    public static void Begin(string kindOfStart)
    {
        // If the folder can't be written to, the runtime silently does without.
        ProfileOptimization.SetProfileRoot(Profile.Home);
        ProfileOptimization.StartProfile($"start-{kindOfStart}.cache");
    }
}
