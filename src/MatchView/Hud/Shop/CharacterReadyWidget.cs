using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// A player in the shop: unlit while choosing, then lit and ticked.
sealed class CharacterReadyWidget : PooledWidget<CharacterReadyUIModel>
{
    [Assigned] internal HeroPicture Portrait = null!;
    [Assigned] internal PlayerNameLabel Name = null!;
    [Assigned] internal Node ReadyMark = null!, OwnRing = null!;

    public override void RefreshData()
    {
        Portrait.Show(Model.characterId, Model.isReady ? ToyMood.Idle : ToyMood.Unlit);
        Name.Show(Model.name, Model.hasSeasonPass);
        ReadyMark.Active = Model.isReady;
        OwnRing.Active = Model.isLocal;
    }
}
