using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

public enum ePhase { FIRST, SECOND, THIRD }

/// <summary>`phase` is the one about to start; `waveId` names the waves of foes chosen for the match.</summary>
public sealed record GameplayReadyScreenUIModel(
    ePhase phase, IReadOnlyList<PlayerFoundUIModel> playersFound, string waveId, bool isUnderdog);

/// <summary>`icon` is the id of the player's hero or skin, whose toy represents the player.</summary>
public sealed record PlayerFoundUIModel(string icon, string name, bool hasSeasonPass, bool isLocal);

/// <summary>The screen before a phase: players and arena before the first phase, only the phase's number before the others.</summary>
public sealed class GameplayReadyScreenMenu() : GameplayMenu(eGameplayHeaderState.NONE)
{
    [Inject] readonly IGorvashSoundService _soundService = null!;
    [Inject] readonly IStageUIService _stages = null!;
    [Inject] readonly IWavesUIService _waves = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal BatchedWidgetsPool<PlayerFoundWidget, PlayerFoundUIModel> PlayersFoundPool = null!;
    [Assigned] internal Node FirstPhaseContent = null!, OtherPhasesContent = null!, WaveLevel = null!, Underdog = null!;
    [Assigned] internal Label PhaseLabel = null!, WaveLevelLabel = null!, MapNameLabel = null!;
    [Assigned] internal IconWidget MapIllustration = null!;

    public void SetData(GameplayReadyScreenUIModel model)
    {
        var isFirst = model.phase == ePhase.FIRST;
        if (isFirst)
        {
            MapNameLabel.Text = _stages.GetStageName(_stages.LoadedStageId);
            MapIllustration.Load(_stages.GetStageHeaderIllustration(_stages.LoadedStageId));
            WaveLevelLabel.Text = _waves.GetWaveName(model.waveId);
            WaveLevel.Active = WaveLevelLabel.Text != "";
            PlayersFoundPool.DespawnWidgets();
            PlayersFoundPool.SpawnWidgets(model.playersFound);
        }
        else PhaseLabel.Text = _texts.Get("UI_PHASE_FORMAT", (int)model.phase + 1);

        FirstPhaseContent.Active = isFirst;
        OtherPhasesContent.Active = !isFirst;
        Underdog.Active = model.isUnderdog;
    }

    protected override void PostShow() => _soundService.PlaySound(eUISound.MatchEnter);
}

sealed class PlayerFoundWidget : PooledWidget<PlayerFoundUIModel>
{
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal TextConditionalGradient PlayerName = null!;
    [Assigned] internal Image Plate = null!;
    [Assigned] internal Node OwnLight = null!, OwnTag = null!;

    public override void RefreshData()
    {
        Hero.Show(Model.icon);
        PlayerName.SetGradient(Model.name, Model.hasSeasonPass);
        Plate.Sprite = Model.isLocal ? Theme.Chosen : Theme.Panel;
        OwnLight.Active = OwnTag.Active = Model.isLocal;
    }
}
