/*
 * Calls that check whether a platform account is linked to a player, and that create or change
 * such a link. Both share the platform id and the rule for private parameters through their base
 * class. TaskAuthenticate runs the check first and the update only when the check finds no link.
 */
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// A call about one platform account.
public abstract class CallAboutLink(CallContext context, UserModel player, string command) : CallWithPlayer(context, player, command)
{
    /// The platform's id of the player.
    public string Id { set => AddParameter("id", value); }

    /// <summary>
    /// These names must match the keys given to AddParameter in the setters.
    /// </summary>
    protected internal override bool IsPrivateParameter(string parameter) => parameter is "id" or "extra";
}

/// Fails with `SocialNetworkLinkDoesNotExist` for an account that is not linked yet.
public sealed class CallCheckLink(CallContext context, UserModel player) : CallAboutLink(context, player, "User/CheckLink")
{
    [JsonProperty("playerLevel")] public int PlayerLevel { get; set; }
}

public sealed class CallUpdateLink(CallContext context, UserModel player) : CallAboutLink(context, player, "User/UpdateLink")
{
    /// <summary>
    /// The game's own user id, while Id holds the platform's.
    /// </summary>
    public string IdUser { set => AddParameter("idUser", value); }

    public string SocialNetwork { set => AddParameter("socialNetwork", value); }

    public string RealName { set => AddParameter("realName", value); }

    public string Email { set => AddParameter("email", value); }

    public string Extra { set => AddParameter("extra", value); }

    public bool ForceOverride { set => AddParameter("forceOverride", value); }
}
