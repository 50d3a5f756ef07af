using Gorvash.Engine;

namespace Gorvash.Client;

/// A desktop has no games service, so signing in fails, unless the settings name an account to try out links with.
sealed class EditorAuthenticationSystem(CoreServerSettings settings, Preferences preferences) : IAuthenticationSystem
{
    bool _authenticated;

    public string SocialNetworkName => "Editor";

    public void Authenticate(Action<string> onSucceed, Action<string> onError)
    {
        _authenticated = settings.ForcedSocialUserId != "";
        if (!_authenticated)
        {
            onError("Force user social is false, so authentication error");
            return;
        }

        preferences.SetBool(IAuthenticationSystem.HasBeenAuthenticated, true);
        onSucceed(settings.ForcedSocialUserId);
    }

    public bool IsAuthenticated() => _authenticated;

    public string? GetUserId() => _authenticated ? settings.ForcedSocialUserId : null;

    public void SignOff()
    {
        _authenticated = false;
        preferences.SetBool(IAuthenticationSystem.HasBeenAuthenticated, false);
    }
}
