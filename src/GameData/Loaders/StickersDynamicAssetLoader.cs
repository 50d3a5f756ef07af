using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Tells a match which stickers there are, by the last of them.
sealed class StickersDynamicAssetLoader : IDynamicAssetLoader<eStickerType>
{
    public IEnumerable<(string, eStickerType)> GetAllModels() => [(StickersData.PATH, Enum.GetValues<eStickerType>().Max())];

    public Asset Transform(eStickerType last) => new StickersData { MaxStickerIndex = (ushort)last };
}
