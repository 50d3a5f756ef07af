using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// The in-match relic shop of all players.
[FrameData(929)]
public partial struct Shop : ISingleton
{
    /// Refreshes used, by player slot.
    public InlineArray4<int> RefreshAttempts;
    /// Players that have closed the shop, by player slot.
    public InlineArray4<bool> ReadyToFinish;
    /// Countdown of the shop phase.
    public Timer Timer;
    /// Id of the shop data asset.
    public QStringUtf8_27 ShopDataId;
    /// Relic offers, by player slot.
    public InlineArray4<ShopRelics> StoreRelics;
}
