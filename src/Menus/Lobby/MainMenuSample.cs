namespace Gorvash.Menus;

sealed class MainMenuSample() : MenuSample<MainMenuView>("lobby", MainMenuLayout.Build)
{
    protected override void Fill(MainMenuView view) => view.SetData(new MainMenuUIModel("Marlow", "SKIN_DIZ_DEFAULT"));
}
