using Gorvash.Look;

namespace Gorvash.MatchView;

/// `ownPosition` counts from 1.
public sealed record UILeaderboardMenuModel(IReadOnlyList<PlayerBattleResultUIModel> leaderboard, int ownPosition);

/// One row. `icon` is the id of the hero, `positionIcon` the name of a picture; the selected row is the player's own.
public sealed record PlayerBattleResultUIModel(
    string position, string icon, string nick, string positionIcon, string time, string PointsAccumulated,
    bool isSelected, bool isDead, RelicsUIModel? relicsUIModel, bool hasSeasonPass);
