namespace Gorvash.Client.MatchView;

public interface IUILeaderboardService
{
    /// Leaves the finished match.
    void BackToMain();
}
