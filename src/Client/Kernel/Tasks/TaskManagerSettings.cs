namespace Gorvash.Client.Kernel;

/// The interval is in seconds of game time: by default, one look in each picture.
sealed record TaskManagerSettings(float CheckCompletedTaskInterval = 0.016f, bool EnableTaskLogs = false)
{
    public static TaskManagerSettings Default { get; } = new();
}
