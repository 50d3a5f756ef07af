using Gorvash.Look;

namespace Gorvash.MatchView;

public enum eMatchScoreState { ALIVE, DEAD }

/// One row of the live standings. `position` counts from 1, and `characterId` names the hero whose face it shows.
public readonly record struct MatchScoreUIModel(
    int playerId, bool isLocal, int position, string characterId, string playerName, bool hasSeasonPass,
    int points, FillBarUIModel healthBarModel, eMatchScoreState state, RelicsUIModel? relics);
