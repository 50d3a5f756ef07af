using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Signs the player in to a platform's games service. That platform account can be linked to the game account.</summary>
public interface IAuthenticationSystem
{
    /// <summary>Whether the player has signed in, in any run, and not signed off since.</summary>
    static readonly Setting<bool> HasBeenAuthenticated = new("HasBeenAuthenticated", false);

    string SocialNetworkName { get; }

    /// <summary>False if there is no games service on this device.</summary>
    bool IsAvailable => true;

    /// <summary>Signs the player in. `onSucceed` gets the player's id on the platform, `onError` an error message.</summary>
    void Authenticate(Action<string> onSucceed, Action<string> onError);

    bool IsAuthenticated();

    string? GetUserId();

    void SignOff();
}

/// <summary>A desktop has no games service, so signing in fails, unless the settings name an account to try out links with.</summary>
sealed class EditorAuthenticationSystem(CoreServerSettings settings, Preferences preferences) : IAuthenticationSystem
{
    bool _authenticated;

    public string SocialNetworkName => "Editor";

    public bool IsAvailable => settings.ForcedSocialUserId != "";

    public void Authenticate(Action<string> onSucceed, Action<string> onError)
    {
        _authenticated = IsAvailable;
        if (!_authenticated)
        {
            onError("Force user social is false, so authentication error");
            return;
        }

        preferences.Set(IAuthenticationSystem.HasBeenAuthenticated, true);
        onSucceed(settings.ForcedSocialUserId);
    }

    public bool IsAuthenticated() => _authenticated;

    public string? GetUserId() => _authenticated ? settings.ForcedSocialUserId : null;

    public void SignOff()
    {
        _authenticated = false;
        preferences.Set(IAuthenticationSystem.HasBeenAuthenticated, false);
    }
}
