using Gorvash.Client.Backend;
using Gorvash.Client.Meta;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed class MainMenuUIService(UserModel user, CharacterSelectedService selection)
{
    public string GetCharacterSelected() => selection.GetCharacterSelected().Model.Id;

    public string GetCharacterSkinSelected() => HeroToy.Of(GetCharacterSelected()).DefaultSkinId;

    public MainMenuUIModel GetModel() => new(UserNameUtils.GetName(user.Nick.Value), GetCharacterSkinSelected());
}
