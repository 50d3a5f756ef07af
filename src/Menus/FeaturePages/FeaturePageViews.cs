namespace Gorvash.Menus;

abstract class FeaturePageView(string logTag) : GorvashMenuView
{
    [Assigned] internal Label Title = null!;
    [Assigned] internal BatchedWidgetsPool<FeatureStepWidget, FeatureStep> Steps = null!;

    public void SetData(Enum type)
    {
        var page = FeaturePage.Of(type);
        if (page is null) Log.Error($"{logTag} Visual not set for type \"{type}\"");

        Title.Text = page is null ? "" : Texts.Get(page.Key);
        Steps.Show(page?.Pictures.Select((picture, index) => new FeatureStep(index + 1, picture, $"{page.Key}_{index + 1}")) ?? []);
    }
}

sealed class FeatureInfoMenuView() : FeaturePageView("#FEATURE INFO MENU VIEW#");

sealed class PlayGameFeatureMenuView() : FeaturePageView("#PLAY GAME FEATURE MENU VIEW#");
