namespace Gorvash.MatchView;

public interface IUILeaderboardService
{
    /// Leaves the finished match.
    void BackToMain();
}
