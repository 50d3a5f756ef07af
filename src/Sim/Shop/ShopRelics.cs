using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// The relic offers of one player.
[FrameData(461)]
public partial struct ShopRelics
{
    /// Ids of the offered relics' data assets.
    public InlineArray3<QStringUtf8_27> Relics;
}
