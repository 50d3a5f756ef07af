using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// From here on, reports say whose account they come from.
public sealed class TaskSetCrashReportUserId : Task
{
    [Inject] readonly UserModel _user = null!;
    [Inject] readonly IAnalyticsProvider _analytics = null!;

    protected override void DoStart()
    {
        _analytics.SetUserId(_user.Id);
        Complete();
    }
}
