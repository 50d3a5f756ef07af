using Gorvash.Economy;

namespace Gorvash.Client;

public enum LinkOutcome { AlreadyLinked, Linked, Failed }

/// Links the platform account that the player is signed in to with the game's, unless it is linked already.
public sealed class PlatformLinker(IAuthenticationSystem authentication, UserModel user, CallFactory calls)
{
    /// There is no outcome when the check itself fails, as it does for an account that is another player's.
    public void Link(string platformId, Action<LinkOutcome>? onOutcome = null) =>
        calls.Send<CallCheckLink>(check => check.Id = platformId, _ => onOutcome?.Invoke(LinkOutcome.AlreadyLinked), check =>
        {
            Log.Info("CheckLink error: " + check.ErrorCode);
            if (check.ErrorCode == ErrorCodes.SocialNetworkLinkDoesNotExist) Update(platformId, onOutcome);
        });

    void Update(string platformId, Action<LinkOutcome>? onOutcome)
    {
        var link = calls.Create<CallUpdateLink>();
        link.IdUser = user.Id;
        link.Id = platformId;
        link.SocialNetwork = authentication.SocialNetworkName;
        link.Call(_ => onOutcome?.Invoke(LinkOutcome.Linked), _ => onOutcome?.Invoke(LinkOutcome.Failed));
    }
}
