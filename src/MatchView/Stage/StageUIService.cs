using Gorvash.Engine;

namespace Gorvash.MatchView;

sealed class StageUIService(StageLoader loader, Texts texts) : IStageUIService
{
    public string LoadedStageId => loader.LoadedStageId;

    public string GetStageName(string stageId) => texts.In("UI").Get($"UI_STAGE_{stageId.ToUpperInvariant()}_NAME");
}
