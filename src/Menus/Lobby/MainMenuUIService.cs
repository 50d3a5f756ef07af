using Gorvash.Client.Backend;
using Gorvash.Economy;
using Gorvash.MatchView;

namespace Gorvash.Menus;

sealed class MainMenuUIService(UserModel user, QuickMatchSettings? options = null)
{
    public string GetCharacterSelected() => options?.Hero ?? HeroToy.All[0].HeroId;

    public string GetCharacterSkinSelected() => HeroToy.Of(GetCharacterSelected()).DefaultSkinId;

    public MainMenuUIModel GetModel() => new(UserNameUtils.GetName(user.Nick.Value), GetCharacterSkinSelected());
}
