using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>The sign-in of a platform's games service, whose account can be linked to the game's.</summary>
public interface IAuthenticationSystem
{
    /// <summary>Whether the player has signed in, in any run, and not signed off since.</summary>
    static readonly Setting<bool> HasBeenAuthenticated = new("HasBeenAuthenticated", false);

    string SocialNetworkName { get; }

    /// <summary>Whether there is such a service here at all.</summary>
    bool IsAvailable => true;

    /// <summary>Answers with the platform's id of the player, or with what went wrong.</summary>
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
