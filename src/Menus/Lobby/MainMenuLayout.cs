namespace Gorvash.Menus;

static class MainMenuLayout
{
    public static Node Build()
    {
        var view = new MainMenuView();
        return Frames.Bare(view,
            Backdrops.Violet(),
            Backdrops.Rays(Place.Centre(1400, 1400).Moved(0, 60)),
            Portraits.OnPodium(Place.Centre(620, 240).Moved(0, -232), toySize: 758).As(out view.Hero),
            Panels.Chip("icon_profile", Labels.PlayerName(Theme.Number, Place.Item(Place.Hug, 48)).As(out view.UserName),
                Place.At(Theme.SideMargin, Theme.EndMargin + 12, Place.Hug, 72)),
            Prices.TopBar(eResource.MONEY, eResource.GEMS),
            Buttons.Big("Play", "UI_PLAY", Theme.Gold, Place.BottomCentre(460, 150).Inset(0, Theme.EndMargin), Theme.Play)
                .As(out view.PlayButton));
    }
}
