using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// Drops all calls and downloads, so that no answer to the old run arrives in the new one.
public sealed class TaskStopWebCallEngine : Task
{
    [Inject] readonly IWebCallEngine engine = null!;
    [Inject] readonly IGenericDownloader downloader = null!;

    protected override void DoStart()
    {
        engine.Stop();
        downloader.StopEngine();
        Complete();
    }
}
