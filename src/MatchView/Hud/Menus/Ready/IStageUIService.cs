namespace Gorvash.MatchView;

public interface IStageUIService
{
    string LoadedStageId { get; }

    string GetStageName(string stageId);
}
