using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// A desktop has no games service, so signing in fails, unless the settings name an account to try out links with.
public sealed class EditorAuthenticationSystem(CoreServerSettings settings, Preferences preferences) : IAuthenticationSystem
{
    bool authenticated;

    public string SocialNetworkName => "Editor";

    public void Authenticate(Action<string> onSucceed, Action<string> onError)
    {
        authenticated = settings.ForcedSocialUserId != "";
        if (!authenticated)
        {
            onError("Force user social is false, so authentication error");
            return;
        }

        preferences.SetBool(IAuthenticationSystem.HasBeenAuthenticated, true);
        onSucceed(settings.ForcedSocialUserId);
    }

    public bool IsAuthenticated() => authenticated;

    public string? GetUserId() => authenticated ? settings.ForcedSocialUserId : null;

    public void SignOff() => authenticated = false;
}
