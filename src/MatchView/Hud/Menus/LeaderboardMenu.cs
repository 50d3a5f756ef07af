using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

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
        HeaderLabel.Text = Settings.headerShowsPosition
            ? _texts.Get("UI_POSITION_FORMAT", _uiModel.ownPosition)
            : _texts.Get(hasWon ? "UI_VICTORY" : "UI_DEFEAT");
        HeaderLabel.Gradient = hasWon ? Theme.Gilded : (Theme.Cream, Theme.Secondary);
        Rays.Colour = hasWon ? Theme.Coins : Theme.Tokens.WithAlpha(.7f);
        Confetti.Active = hasWon;
        var own = _uiModel.leaderboard.FirstOrDefault(row => row.isSelected);
        OwnHero.Show(own?.icon, hasWon ? ToyMood.Cheering : own?.isDead == true ? ToyMood.Slumped : ToyMood.Idle);
    }

    void OnContinue() => _uiLeaderboardService.Value.BackToMain();
}
