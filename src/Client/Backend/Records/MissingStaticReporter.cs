using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Client;

/// Tells analytics of every look-up that the game data could not answer.
sealed class MissingStaticReporter(IGameStaticModel gameData, IAnalyticsProvider analytics) : IInitializable, IDisposable
{
    public void Initialize() => gameData.MissingStatic += Report;

    public void Dispose() => gameData.MissingStatic -= Report;

    void Report(string message) => analytics.SendEvent(new ErrorEvent("MISSING_STATIC", ESeverity.Critical, message));
}
