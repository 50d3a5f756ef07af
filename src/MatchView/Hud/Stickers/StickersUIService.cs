using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class StickersUIService(SimulationRunner runner) : IStickersUIService
{
    public void ShowSticker(eStickerType type) =>
        runner.SendForOwnHero(new Sticker_Send { Character = runner.GetOwnCharacterEntityRef(), StickerIndex = (int)type });
}
