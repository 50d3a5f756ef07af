using Gorvash.Engine;

namespace Gorvash.Client;

/// Drops all calls and downloads, so that no answer to the old run arrives in the new one.
sealed class TaskStopWebCallEngine : Task
{
    [Inject] readonly IWebCallEngine _engine = null!;
    [Inject] readonly IGenericDownloader _downloader = null!;

    protected override void DoStart()
    {
        _engine.Stop();
        _downloader.StopEngine();
        Complete();
    }
}
