/*
 * Tells which stage is loaded and finds a stage's name by id.
 */
namespace Gorvash.Client.MatchView;

public interface IStageUIService
{
    string LoadedStageId { get; }

    string GetStageName(string stageId);
}
