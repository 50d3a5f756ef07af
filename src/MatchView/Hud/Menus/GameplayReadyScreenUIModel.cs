namespace Gorvash.MatchView;

public enum ePhase { FIRST, SECOND, THIRD }

/// `phase` is the one about to start; `waveId` names the waves of foes chosen for the match.
public sealed record GameplayReadyScreenUIModel(
    ePhase phase, IReadOnlyList<PlayerFoundUIModel> playersFound, string waveId, bool isUnderdog);

/// `icon` is the id of the player's hero, whose toy stands for the player.
public sealed record PlayerFoundUIModel(string icon, string name, bool hasSeasonPass, bool isLocal);
