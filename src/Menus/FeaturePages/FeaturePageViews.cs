/*
 * Shows a feature's explanation as a title and a row of steps. `SetData` looks up the page of a
 * type and makes one `FeatureStep` per picture, and the pool passes each to a `FeatureStepWidget`,
 * which draws it in `RefreshData`. The two concrete views differ only in the tag they log with.
 */
namespace Gorvash.Menus;

abstract class FeaturePageView(string logTag) : GorvashMenuView
{
    [Assigned] internal Label Title = null!;
    [Assigned] internal BatchedWidgetsPool<FeatureStepWidget, FeatureStep> Steps = null!;

    public void SetData(Enum type)
    {
        // An unknown type is logged and leaves an empty page. `HERO_ROAD` gives the title's key
        // `UI_FEATURE_HERO_ROAD` and the first step's key `UI_FEATURE_HERO_ROAD_1`.
        var page = FeatureInfoData.Of(type);
        if (page is null) Log.Error($"{logTag} Visual not set for type \"{type}\"");

        Title.Text = page is null ? "" : Texts.Get(page.Key);
        Steps.Show(page?.Pictures.Select((picture, index) => new FeatureStep(index + 1, picture, $"{page.Key}_{index + 1}")) ?? []);
    }
}

sealed class FeatureInfoMenuView() : FeaturePageView("#FEATURE INFO MENU VIEW#");

sealed class PlayGameFeatureMenuView() : FeaturePageView("#PLAY GAME FEATURE MENU VIEW#");

sealed record FeatureStep(int Number, string Picture, string Key);

sealed class FeatureStepWidget : PooledWidget<FeatureStep>
{
    static readonly Colour[] Tones = [Theme.PrizeAmber, Theme.PrizeBlue, Theme.PrizeMint];

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Image Tone = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal CharacterDisplayerView Toy = null!;
    [Assigned] internal Label Number = null!, Heading = null!, Description = null!;

    public override void RefreshData()
    {
        var isHero = Model.Picture.StartsWith("HERO_");
        Toy.Node.Active = isHero;
        Icon.Node.Active = !isHero;
        if (isHero) Toy.Show(Model.Picture);
        else Icon.Load(Model.Picture);

        // Relies on `Toy.Show` having run above. Numbers start at 1, so step 1 takes the first
        // tone, and step 4 would take it again.
        Tone.Colour = isHero ? Toy.Hero!.Tone : Tones[(Model.Number - 1) % Tones.Length];
        Number.Text = $"{Model.Number}";
        Heading.Text = _texts.Get(Model.Key);
        Description.Text = _texts.Get(Model.Key + "_DESC");
    }
}
