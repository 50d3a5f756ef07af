namespace Gorvash.Menus;

sealed record MainMenuUIModel(string UserName, string SkinId);

sealed class MainMenuView : GorvashMenuView
{
    [Assigned] internal PlayerNameLabel UserName = null!;
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal GorvashButton PlayButton = null!;

    public void SetData(MainMenuUIModel model)
    {
        UserName.Show(model.UserName, hasSeasonPass: false);
        Hero.Show(model.SkinId);
    }
}
