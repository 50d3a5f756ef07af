using Gorvash.Engine;

namespace Gorvash.MatchView;

public interface IStageUIService
{
    string LoadedStageId { get; }

    string GetStageName(string stageId);

    /// <summary>Returns the name of the stage's picture.</summary>
    string GetStageHeaderIllustration(string stageId);
}

sealed class StageUIService(StageLoader loader, StageTemplates stages, Texts texts) : IStageUIService
{
    public string LoadedStageId => loader.LoadedStageId;

    public string GetStageName(string stageId) => texts.In("UI").Get($"UI_STAGE_{stageId.ToUpperInvariant()}_NAME");

    /// <summary>A stage without scenery of its own is shown as the default one, here as in the match.</summary>
    public string GetStageHeaderIllustration(string stageId) =>
        $"stage_{(stages.Has(stageId) ? stageId : StageTemplates.DefaultId).ToLowerInvariant()}";
}
