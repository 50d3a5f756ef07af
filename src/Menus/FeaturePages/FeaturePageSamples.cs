/*
 * Fills each feature page with one fixed type, using the same layouts as the real menus but no
 * controller.
 */
namespace Gorvash.Menus;

sealed class FeatureInfoSample() : MenuSample<FeatureInfoMenuView>("feature-info", FeaturePageLayout.Info)
{
    protected override void Fill(FeatureInfoMenuView view) => view.SetData(eFeatureInfoType.HERO_ROAD);
}

sealed class PlayGameFeatureSample() : MenuSample<PlayGameFeatureMenuView>("feature-play", FeaturePageLayout.PlayGame)
{
    protected override void Fill(PlayGameFeatureMenuView view) => view.SetData(ePlayGameFeatureType.FIRST_TUTORIAL);
}
