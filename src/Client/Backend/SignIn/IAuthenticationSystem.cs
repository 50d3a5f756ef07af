namespace Gorvash.Client;

/// The sign-in of a platform's games service, whose account can be linked to the game's.
public interface IAuthenticationSystem
{
    /// The preference that says whether the player has signed in, in any run, and not signed off since.
    const string HasBeenAuthenticated = "HasBeenAuthenticated";

    string SocialNetworkName { get; }

    /// Answers with the platform's id of the player, or with what went wrong.
    void Authenticate(Action<string> onSucceed, Action<string> onError);

    bool IsAuthenticated();

    string? GetUserId();

    void SignOff();
}
