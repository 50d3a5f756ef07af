using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

sealed class PlayerFoundWidget : PooledWidget<PlayerFoundUIModel>
{
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal PlayerNameLabel PlayerName = null!;
    [Assigned] internal Image Plate = null!;
    [Assigned] internal Node OwnLight = null!, OwnTag = null!;

    public override void RefreshData()
    {
        Hero.Show(Model.icon);
        PlayerName.Show(Model.name, Model.hasSeasonPass);
        Plate.Sprite = Model.isLocal ? Theme.Chosen : Theme.Panel;
        OwnLight.Active = OwnTag.Active = Model.isLocal;
    }
}
