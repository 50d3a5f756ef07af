using Gorvash.Client.Backend;
using Gorvash.Client.Meta;
using Gorvash.Economy;
using Gorvash.MatchView;

namespace Gorvash.Menus;

sealed class MainMenuUIService(UserModel user, CharacterSelectedService selection, QuickMatchSettings? options = null)
{
    /// The command line has the last word.
    public string GetCharacterSelected() => options?.Hero ?? selection.GetCharacterSelected().Model.Id;

    public string GetCharacterSkinSelected() => HeroToy.Of(GetCharacterSelected()).DefaultSkinId;

    public MainMenuUIModel GetModel() => new(UserNameUtils.GetName(user.Nick.Value), GetCharacterSkinSelected());
}
