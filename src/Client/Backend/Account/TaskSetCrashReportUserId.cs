using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// From here on, reports say whose account they come from.
public sealed class TaskSetCrashReportUserId : Task
{
    [Inject] readonly UserModel user = null!;
    [Inject] readonly IAnalyticsProvider analytics = null!;

    protected override void DoStart()
    {
        analytics.SetUserId(user.Id);
        Complete();
    }
}
