using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

sealed class PlayerBattleResultWidget : PooledWidget<PlayerBattleResultUIModel>
{
    [Assigned] internal Label Position = null!, Time = null!, PointsAccumulated = null!;
    [Assigned] internal PlayerNameLabel Name = null!;
    [Assigned] internal HeroPicture CharacterIcon = null!;
    [Assigned] internal IconWidget ResultImage = null!;
    [Assigned] internal Image Background = null!;
    [Assigned] internal RelicsWidgetBase Relics = null!;

    public override void RefreshData()
    {
        Position.Text = Model.position;
        Time.Text = Model.time;
        PointsAccumulated.Text = Model.PointsAccumulated;
        Name.Show(Model.nick, Model.hasSeasonPass);
        CharacterIcon.Show(Model.icon, Model.isDead ? ToyMood.Unlit : ToyMood.Idle);
        ResultImage.Image.Sprite = null;
        ResultImage.Load(Model.positionIcon);
        Relics.SetData(Model.relicsUIModel);
        Background.Sprite = Model.isSelected ? Theme.Chosen : Theme.Panel;
    }
}
