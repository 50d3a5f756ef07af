using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The content of the ranking. `ownPosition` counts from 1. `isFinal` is false while others are still fighting.</summary>
public sealed record UILeaderboardMenuModel(IReadOnlyList<PlayerBattleResultUIModel> leaderboard, int ownPosition, bool isFinal = true);

/// <summary>One row. `icon` is the id of the hero or skin, `positionIcon` names a picture. The selected row is the player's own.</summary>
public sealed record PlayerBattleResultUIModel(
    string position, string icon, string nick, string positionIcon, string time, string PointsAccumulated,
    bool isSelected, bool isDead, RelicsUIModel? relicsUIModel, bool hasSeasonPass, bool hasLeft = false);

public interface IUILeaderboardService
{
    /// <summary>Leaves the finished match.</summary>
    void BackToMain();
}

/// <summary>
/// The ranking, and beside it the player's own hero on a podium.
/// After an early defeat, it is updated until the match is over, and shows whether it is final.
/// </summary>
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
    [Assigned] internal Node Confetti = null!;

    UILeaderboardMenuModel _uiModel = new([], 0);
    string _standing = "";
    bool _isWatching;

    public int NumberOfPlayers => _uiModel.leaderboard.Count;
    public bool IsSoloMode => NumberOfPlayers == 1;

    GorvashLeaderboardUISettings Settings => GorvashLeaderboardUISettings.GetSettings(NumberOfPlayers);

    public bool IsFinal => _uiModel.isFinal;

    /// <summary>Sets the content. If the menu is shown, its rows are updated at once, otherwise the next time it is shown.</summary>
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

    /// <summary>Returns the key of the text that says whether the ranking is final. Null if it was final from the start.</summary>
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
/// The lowest position that counts as a victory for a number of players, and whether the heading shows the position instead of the outcome.
/// The second of three or four players wins trophies, but not the match, so that neither "Victory!" nor "Defeat" would be true.
/// </summary>
sealed record GorvashLeaderboardUISettings(int numberOfPlayers, bool headerShowsPosition, int victoryMaxPosition)
{
    static readonly GorvashLeaderboardUISettings[] Entries = [new(1, false, 1), new(2, false, 1), new(3, true, 2), new(4, true, 2)];

    /// <summary>Returns the settings for a number of players. By default, the position is shown and only the first wins.</summary>
    public static GorvashLeaderboardUISettings GetSettings(int numberOfPlayers) =>
        Array.Find(Entries, entry => entry.numberOfPlayers == numberOfPlayers) ?? new(numberOfPlayers, true, 1);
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

        // The row is refreshed whenever points change. The pictures are only loaded again if they differ, because they would flicker.
        var face = (Model.icon, Mood: Model.isDead ? ToyMood.Unlit : ToyMood.Idle);
        if (face != _shownFace) CharacterIcon.Show(face.icon, face.Mood);
        _shownFace = face;
        if (Model.positionIcon == _shownIcon) return;

        _shownIcon = Model.positionIcon;
        ResultImage.Image.Sprite = null;
        ResultImage.Load(_shownIcon);
    }
}
