using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// Asks the backend itself for the game data, when the file host has failed.
sealed class CallGameDataRefresh(CallContext context, IGameStaticModel gameData)
    : CallSessionBinded(context, Wire.RefreshGameData.Path)
{
    /// The reply has the form of a document. One that can't be read throws, which turns the call into a failure.
    protected override void OnTerminatedOk()
    {
        gameData.Load(Reply);
        base.OnTerminatedOk();
    }
}
