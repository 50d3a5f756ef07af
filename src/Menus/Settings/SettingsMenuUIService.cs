using Gorvash.Client;

namespace Gorvash.Menus;

sealed class SettingsMenuUIService(Preferences preferences, UserModel user)
{
    public SettingsUIModel GetModel() => new(preferences.Get(IAuthenticationSystem.HasBeenAuthenticated), user.Id);
}
