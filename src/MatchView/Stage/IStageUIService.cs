namespace Gorvash.MatchView;

public interface IStageUIService
{
    string LoadedStageId { get; }

    string GetStageName(string stageId);

    /// The name of its picture.
    string GetStageHeaderIllustration(string stageId);
}
