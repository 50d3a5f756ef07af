using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

public enum LinkOutcome { AlreadyLinked, Linked, Failed }

/// <summary>Links the game account to the platform account that the player is signed in to, unless they are already linked.</summary>
public sealed class PlatformLinker(IAuthenticationSystem authentication, UserModel user, CallFactory calls)
{
    /// <summary>
    /// Links the account with this platform id. Doesn't call `onOutcome` if the check for an existing link fails, as it does for an account
    /// that is linked to another player.
    /// </summary>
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

/// <summary>A call about one platform account.</summary>
abstract class CallAboutLink(CallContext context, string command, string idKey) : CallSessionBinded(context, command)
{
    /// <summary>The player's id on the platform.</summary>
    public string Id { set => AddParameter(idKey, value); }

    protected internal override bool IsPrivateParameter(string parameter) => parameter == idKey || parameter == Wire.UpdateLink.Extra;
}

/// <summary>Fails with `SocialNetworkLinkDoesNotExist` for an account that is not linked yet.</summary>
sealed class CallCheckLink(CallContext context) : CallAboutLink(context, Wire.CheckLink.Path, Wire.CheckLink.Id)
{
    [JsonProperty("playerLevel")] public int PlayerLevel { get; set; }
}

sealed class CallUpdateLink(CallContext context) : CallAboutLink(context, Wire.UpdateLink.Path, Wire.UpdateLink.Id)
{
    public string IdUser { set => AddParameter(Wire.UpdateLink.UserId, value); }

    public string SocialNetwork { set => AddParameter(Wire.UpdateLink.SocialNetwork, value); }

    public string RealName { set => AddParameter(Wire.UpdateLink.RealName, value); }

    public string Email { set => AddParameter(Wire.UpdateLink.Email, value); }

    public string Extra { set => AddParameter(Wire.UpdateLink.Extra, value); }

    public bool ForceOverride { set => AddParameter(Wire.UpdateLink.ForceOverride, value); }
}
