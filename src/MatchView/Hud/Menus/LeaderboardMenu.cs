using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// `ownPosition` counts from 1.
public sealed record UILeaderboardMenuModel(IReadOnlyList<PlayerBattleResultUIModel> leaderboard, int ownPosition);

/// One row. `icon` is the id of the hero, `positionIcon` the name of a picture; the selected row is the player's own.
public sealed record PlayerBattleResultUIModel(
    string position, string icon, string nick, string positionIcon, string time, string PointsAccumulated,
    bool isSelected, bool isDead, RelicsUIModel? relicsUIModel, bool hasSeasonPass, string brokenBy = "");

public interface IUILeaderboardService
{
    /// Leaves the finished match.
    void BackToMain();
}

/// The final ranking, beside the player's own hero on its podium.
public sealed class LeaderboardMenu() : GameplayMenu(eGameplayHeaderState.NONE)
{
    [Inject] readonly Lazy<IUILeaderboardService> _uiLeaderboardService = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal BatchedWidgetsPool<PlayerBattleResultWidget, PlayerBattleResultUIModel> LeaderboardWidgetsPool = null!;
    [Assigned] internal GorvashButton ContinueButton = null!;
    [Assigned] internal HeroPicture OwnHero = null!;
    [Assigned] internal Label HeaderLabel = null!;
    [Assigned] internal Image Rays = null!;
    [Assigned] internal Node Confetti = null!, RelicsHeading = null!;

    UILeaderboardMenuModel _uiModel = new([], 0);

    public int NumberOfPlayers => _uiModel.leaderboard.Count;
    public bool IsSoloMode => NumberOfPlayers == 1;

    GorvashLeaderboardUISettings Settings => GorvashLeaderboardUISettings.GetSettings(NumberOfPlayers);

    /// It is drawn when the menu is next shown.
    public void SetData(UILeaderboardMenuModel model) => _uiModel = model;

    public bool HasLocalPlayerWin() => IsSoloMode ? !_uiModel.leaderboard[0].isDead : _uiModel.ownPosition <= Settings.victoryMaxPosition;

    protected override void OnMenuShowStarted()
    {
        RefreshHeader();
        LeaderboardWidgetsPool.DespawnWidgets();
        LeaderboardWidgetsPool.SpawnWidgets(_uiModel.leaderboard);

        // A column that is empty for everybody gives its room to the names.
        RelicsHeading.Active = _uiModel.leaderboard.Any(row => row.relicsUIModel?.relicSlots.Any(slot => slot.HasRelic) == true);
        foreach (var row in LeaderboardWidgetsPool.Widgets) row.Relics.Node.Active = RelicsHeading.Active;
    }

    protected override void SubscribeToEventsInternal() => On(ContinueButton, OnContinue);

    void RefreshHeader()
    {
        var hasWon = HasLocalPlayerWin();
        var isFirst = hasWon && _uiModel.ownPosition == 1;
        HeaderLabel.Text = Settings.headerShowsPosition && !isFirst
            ? _texts.Get("UI_POSITION_FORMAT", _uiModel.ownPosition)
            : _texts.Get(hasWon ? "UI_VICTORY" : "UI_DEFEAT");
        HeaderLabel.Gradient = hasWon ? Theme.Gilded : (Theme.Cream, Theme.Secondary);
        Rays.Colour = hasWon ? Theme.Coins : Theme.Tokens.WithAlpha(.7f);
        Confetti.Active = isFirst;
        var own = _uiModel.leaderboard.FirstOrDefault(row => row.isSelected);
        OwnHero.Show(own?.icon, hasWon ? ToyMood.Cheering : own?.isDead == true ? ToyMood.Slumped : ToyMood.Idle);
    }

    void OnContinue() => _uiLeaderboardService.Value.BackToMain();
}

/// What counts as a victory among so many players, and whether the ranking is headed by the position instead, unless that is the first.
/// Whoever comes second of three or four wins trophies, and has not been defeated.
sealed record GorvashLeaderboardUISettings(int numberOfPlayers, bool headerShowsPosition, int victoryMaxPosition)
{
    static readonly GorvashLeaderboardUISettings[] Entries = [new(1, false, 1), new(2, false, 1), new(3, true, 2), new(4, true, 2)];

    /// For any other number, the position is shown and only the first wins.
    public static GorvashLeaderboardUISettings GetSettings(int numberOfPlayers) =>
        Array.Find(Entries, entry => entry.numberOfPlayers == numberOfPlayers) ?? new(numberOfPlayers, true, 1);
}

sealed class PlayerBattleResultWidget : PooledWidget<PlayerBattleResultUIModel>
{
    [Assigned] internal Label Position = null!, Time = null!, PointsAccumulated = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Label BrokenBy = null!;
    [Assigned] internal HeroPicture CharacterIcon = null!;
    [Assigned] internal IconWidget ResultImage = null!;
    [Assigned] internal Image Background = null!;
    [Assigned] internal RelicsWidgetBase Relics = null!;

    public override void RefreshData()
    {
        Position.Text = Model.position;
        Time.Text = Model.time;
        PointsAccumulated.Text = Model.PointsAccumulated;
        Name.SetGradient(Model.nick, Model.hasSeasonPass);
        BrokenBy.Text = Model.brokenBy;
        BrokenBy.Node.Active = Model.brokenBy != "";
        CharacterIcon.Show(Model.icon, Model.isDead ? ToyMood.Unlit : ToyMood.Idle);
        ResultImage.Image.Sprite = null;
        ResultImage.Load(Model.positionIcon);
        Relics.SetData(Model.relicsUIModel);
        Background.Sprite = Model.isSelected ? Theme.Chosen : Theme.Panel;
    }
}
