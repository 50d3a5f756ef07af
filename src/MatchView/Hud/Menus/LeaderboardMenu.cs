using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>`ownPosition` counts from 1. As long as others fight on, their places aren't final.</summary>
public sealed record UILeaderboardMenuModel(IReadOnlyList<PlayerBattleResultUIModel> leaderboard, int ownPosition, bool isFinal = true)
{
    /// <summary>Why the player's hero was broken, if it was.</summary>
    public IReadOnlyList<Wounds> Wounds { get; init; } = [];
}

/// <summary>One row. `icon` is the id of the hero, `positionIcon` the name of a picture; the selected row is the player's own.</summary>
public sealed record PlayerBattleResultUIModel(
    string position, string icon, string nick, string positionIcon, string time, string PointsAccumulated,
    bool isSelected, bool isDead, RelicsUIModel? relicsUIModel, bool hasSeasonPass, bool hasLeft = false);

public interface IUILeaderboardService
{
    /// <summary>Leaves the finished match.</summary>
    void BackToMain();
}

/// <summary>The ranking, beside the player's own hero on its podium. For whoever falls early it goes on counting, and says so.</summary>
public sealed class LeaderboardMenu() : GameplayMenu(eGameplayHeaderState.NONE)
{
    [Inject] readonly Lazy<IUILeaderboardService> _uiLeaderboardService = null!;
    [Inject] readonly Texts _texts = null!;
    [Inject(Optional = true)] readonly SimulationRunner? _runner = null;
    [Inject(Optional = true)] readonly IMatchLines? _lines = null;

    [Assigned] internal BatchedWidgetsPool<PlayerBattleResultWidget, PlayerBattleResultUIModel> LeaderboardWidgetsPool = null!;
    [Assigned] internal GorvashButton ContinueButton = null!;
    [Assigned] internal HeroPicture OwnHero = null!;
    [Assigned] internal Label HeaderLabel = null!, StandingLabel = null!;
    [Assigned] internal Image Rays = null!;
    [Assigned] internal Node Confetti = null!, WoundsHeading = null!;
    [Assigned] internal BatchedWidgetsPool<WoundsWidget, Wounds> WoundsPool = null!;

    /// <summary>There is room for so many over the hero's head.</summary>
    public const int MostWounds = 3;

    UILeaderboardMenuModel _uiModel = new([], 0);
    string _standing = "";
    bool _isWatching;

    public int NumberOfPlayers => _uiModel.leaderboard.Count;
    public bool IsSoloMode => NumberOfPlayers == 1;

    GorvashLeaderboardUISettings Settings => GorvashLeaderboardUISettings.GetSettings(NumberOfPlayers);

    public bool IsFinal => _uiModel.isFinal;

    /// <summary>It is drawn at once if the menu stands, else when it is next shown.</summary>
    public void SetData(UILeaderboardMenuModel model)
    {
        _uiModel = model;
        if (!Node.Active || LeaderboardWidgetsPool.Widgets.Count != NumberOfPlayers) return;

        foreach (var (place, row) in LeaderboardWidgetsPool.Widgets.Index())
            if (row.Model != model.leaderboard[place]) row.SetData(model.leaderboard[place]);
    }

    public bool HasLocalPlayerWin() => IsSoloMode ? !_uiModel.leaderboard[0].isDead : _uiModel.ownPosition <= Settings.victoryMaxPosition;

    protected override void OnMenuShowStarted()
    {
        RefreshHeader();
        LeaderboardWidgetsPool.DespawnWidgets();
        LeaderboardWidgetsPool.SpawnWidgets(_uiModel.leaderboard);
        WoundsHeading.Active = _uiModel.Wounds.Count > 0;
        WoundsPool.Show(_uiModel.Wounds);
        _standing = "";
        _isWatching = false;
        StandingLabel.Text = "";
    }

    protected override void SubscribeToEventsInternal() => On(ContinueButton, OnContinue);

    protected override void TickInternal(float deltaTime)
    {
        _isWatching |= _runner?.IsSimRunning == true;
        if (!Node.Active || StandingKey() is not { } key || key == _standing) return;

        if (_standing != "") StandingLabel.Node.Punch(.15f, .4f);
        _standing = key;
        StandingLabel.Text = _texts.Get(key);
    }

    /// <summary>None for a ranking that was final from the outset.</summary>
    string? StandingKey()
    {
        if (IsFinal) return _standing == "" ? null : "UI_LEADERBOARD_FINAL";
        if (_lines?.IsReconnecting == true) return "UI_RECONNECTING";
        return _isWatching && !_runner!.IsSimRunning ? "UI_LEADERBOARD_CUT_OFF" : "UI_LEADERBOARD_SO_FAR";
    }

    void RefreshHeader()
    {
        var hasWon = HasLocalPlayerWin();
        HeaderLabel.Text = Settings.headerShowsPosition
            ? _texts.Get("UI_POSITION_FORMAT", _uiModel.ownPosition)
            : _texts.Get(hasWon ? "UI_VICTORY" : "UI_DEFEAT");
        HeaderLabel.Gradient = hasWon ? Theme.Gilded : (Theme.Cream, Theme.Secondary);
        Rays.Colour = hasWon ? Theme.Coins : Theme.Tokens.WithAlpha(.7f);
        Confetti.Active = hasWon && _uiModel.ownPosition == 1;
        var own = _uiModel.leaderboard.FirstOrDefault(row => row.isSelected);
        OwnHero.Show(own?.icon, hasWon ? ToyMood.Cheering : own?.isDead == true ? ToyMood.Slumped : ToyMood.Idle);
    }

    void OnContinue() => _uiLeaderboardService.Value.BackToMain();
}

/// <summary>
/// What counts as a victory among so many players, and whether the ranking is headed by the position instead.
/// Whoever comes second of three or four wins trophies, and has not been defeated.
/// </summary>
sealed record GorvashLeaderboardUISettings(int numberOfPlayers, bool headerShowsPosition, int victoryMaxPosition)
{
    static readonly GorvashLeaderboardUISettings[] Entries = [new(1, false, 1), new(2, false, 1), new(3, false, 2), new(4, false, 2)];

    /// <summary>For any other number, the position is shown and only the first wins.</summary>
    public static GorvashLeaderboardUISettings GetSettings(int numberOfPlayers) =>
        Array.Find(Entries, entry => entry.numberOfPlayers == numberOfPlayers) ?? new(numberOfPlayers, true, 1);
}

/// <summary>The face of somebody who has hurt the player's hero, and how much that has cost.</summary>
sealed class WoundsWidget : PooledWidget<Wounds>
{
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal FoePortrait Foe = null!;
    [Assigned] internal Label Damage = null!;
    [Assigned] internal TextConditionalGradient By = null!;

    public override void RefreshData()
    {
        Hero.Node.Active = Model.SkinId is not null;
        Foe.Node.Active = Model.FoeId is not null;
        if (Model.SkinId is { } skin) Hero.Show(skin);
        if (Model.FoeId is { } foe) Foe.Show(foe);
        Damage.Text = GameplayNumberUtils.ToReadableSouls((int)Model.Damage);
        By.SetGradient(Model.By, false);
    }
}

sealed class PlayerBattleResultWidget : PooledWidget<PlayerBattleResultUIModel>
{
    [Assigned] internal Label Position = null!, Time = null!, PointsAccumulated = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Node HasLeft = null!;
    [Assigned] internal HeroPicture CharacterIcon = null!;
    [Assigned] internal IconWidget ResultImage = null!;
    [Assigned] internal Image Background = null!;
    [Assigned] internal RelicsWidgetBase Relics = null!;

    (string, ToyMood) _shownFace;
    string? _shownIcon;

    public override void RefreshData()
    {
        Position.Text = Model.position;
        Time.Text = Model.time;
        PointsAccumulated.Text = Model.PointsAccumulated;
        Name.SetGradient(Model.nick, Model.hasSeasonPass);
        HasLeft.Active = Model.hasLeft;
        if (!ReferenceEquals(Relics.Model, Model.relicsUIModel)) Relics.SetData(Model.relicsUIModel);
        Background.Sprite = Model.isSelected ? Theme.Chosen : Theme.Panel;

        // The points of the others go on changing, and these must not flicker for that.
        var face = (Model.icon, Mood: Model.isDead ? ToyMood.Unlit : ToyMood.Idle);
        if (face != _shownFace) CharacterIcon.Show(face.icon, face.Mood);
        _shownFace = face;
        if (Model.positionIcon == _shownIcon) return;

        _shownIcon = Model.positionIcon;
        ResultImage.Image.Sprite = null;
        ResultImage.Load(_shownIcon);
    }
}
