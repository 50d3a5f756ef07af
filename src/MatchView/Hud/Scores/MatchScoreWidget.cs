using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>A player's state in the standings. `SILENT` is still alive, but the player's connection is silent.</summary>
public enum eMatchScoreState { ALIVE, SILENT, DEAD, LEFT }

/// <summary>One row of the live standings. `position` counts from 1, and `characterId` names the hero whose face it shows.</summary>
public readonly record struct MatchScoreUIModel(
    int playerId, bool isLocal, int position, string characterId, string playerName, bool hasSeasonPass,
    int points, FillBarUIModel healthBarModel, eMatchScoreState state, RelicsUIModel? relics)
{
    public bool IsAlive => state is eMatchScoreState.ALIVE or eMatchScoreState.SILENT;
}

/// <summary>One player in the live standings.</summary>
sealed class MatchScoreWidget : PooledWidget<MatchScoreUIModel>
{
    public const float Pitch = 96;
    const float HalfLife = .04f, RelicsSlide = 48;

    [Assigned] internal Label PositionLabel = null!, PointsLabel = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal HeroPicture Portrait = null!;
    [Assigned] internal Image Background = null!;
    [Assigned] internal FillBarWidget HealthBar = null!;
    [Assigned] internal Node DeadMark = null!, LeftMark = null!, SilentMark = null!;
    [Assigned] internal RelicsWidgetBase Relics = null!;
    [Assigned] internal CanvasGroup RelicsGroup = null!;

    (string, ToyMood) _shownFace;

    public int Slot { get; private set; }
    public bool ShowsRelics { get; set; }

    public void MoveTo(int slot, bool instantly)
    {
        Slot = slot;
        if (instantly) Node.LocalPosition = Vector3.UnitY * -Pitch * slot;
    }

    public override void RefreshData()
    {
        var isAlive = Model.IsAlive;
        Background.Sprite = Model.isLocal ? ScoresLayout.OwnRow : Theme.Glass;
        Name.SetGradient(Model.playerName, Model.hasSeasonPass);
        PointsLabel.SetWhole(Model.points);
        PositionLabel.SetWhole(Model.position);
        Name.Label.Colour = PointsLabel.Colour = isAlive ? Theme.Cream : Theme.Secondary;
        PositionLabel.Node.Active = HealthBar.Node.Active = isAlive;
        DeadMark.Active = Model.state == eMatchScoreState.DEAD;
        LeftMark.Active = Model.state == eMatchScoreState.LEFT;
        SilentMark.Active = Model.state == eMatchScoreState.SILENT;

        // The standings don't tell friend from foe by colour: every bar is mint until it runs low.
        HealthBar.SetData(Model.healthBarModel, FillBarSettings.Standings);
        HealthBar.Refresh(Model.healthBarModel.currentValue, Model.healthBarModel.maxValue);

        // A row is refreshed at every hit. Portrait and relics are too slow for that, so they are only updated if they differ.
        var face = (Model.characterId, Mood: isAlive ? ToyMood.Idle : ToyMood.Unlit);
        if (face != _shownFace) Portrait.Show(face.characterId, face.Mood);
        _shownFace = face;
        if (!ReferenceEquals(Relics.Model, Model.relics)) Relics.SetData(Model.relics);
    }

    protected override void OnUpdate()
    {
        var kept = MathF.Pow(.5f, Clock.Delta / HalfLife);
        Node.LocalPosition = Vector3.UnitY * float.Lerp(-Pitch * Slot, Node.LocalPosition.Y, kept);

        var shown = float.Lerp(ShowsRelics && Model.relics?.relicSlots.Count > 0 ? 1 : 0, RelicsGroup.Alpha, kept);
        RelicsGroup.Alpha = shown < .01f ? 0 : shown;
        RelicsGroup.Node.LocalPosition = Vector3.UnitX * RelicsSlide * (shown - 1);
    }
}
