using System.Diagnostics;

namespace Gorvash.Client.Kernel;

/// Real time since the first task ran. Unlike the tree's clock it also moves within a picture, so it can time a step.
static class Uptime
{
    static readonly Stopwatch Watch = Stopwatch.StartNew();

    public static float Seconds => (float)Watch.Elapsed.TotalSeconds;
}
