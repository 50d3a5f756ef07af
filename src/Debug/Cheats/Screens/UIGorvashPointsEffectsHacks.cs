namespace Gorvash.Workshop;

/// The season points' flight into the lobby's bar: note the points, gain some, and show the difference.
sealed class UIGorvashPointsEffectsHacks(MainMenuController lobby, DebugOutput output) : ICheats
{
    public void AddPoints() =>
        output.Error("No call adds 75 gorvash_points: the server gives nothing away. Skip a level of the season pass, or play a match.");

    public void CachePoints() => lobby.Entry<SeasonPassLobbyEntry>().CachePoints();

    public void TryShowAnimation() => lobby.Entry<SeasonPassLobbyEntry>().Refresh();
}
