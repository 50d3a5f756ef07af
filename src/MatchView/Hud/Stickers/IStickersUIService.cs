using Gorvash.GameData;

namespace Gorvash.MatchView;

public interface IStickersUIService
{
    /// Over the player's hero, for everybody in the match.
    void ShowSticker(eStickerType type);
}
