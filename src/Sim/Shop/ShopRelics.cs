using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// The relic offers of one player.
[FrameData(461)]
public partial struct ShopRelics
{
    public const int Count = 3;

    /// Ids of the offered relics' data assets; an empty id is an empty place.
    public InlineArray3<QStringUtf8_27> Relics;
}
