namespace Gorvash.Client.Kernel;

static class DebugLog
{
    public static bool IsDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif
}
