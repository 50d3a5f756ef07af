using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// A call about one platform account.
abstract class CallAboutLink(CallContext context, string command, string idKey) : CallSessionBinded(context, command)
{
    /// The platform's id of the player.
    public string Id { set => AddParameter(idKey, value); }

    protected internal override bool IsPrivateParameter(string parameter) => parameter == idKey || parameter == Wire.UpdateLink.Extra;
}

/// Fails with `SocialNetworkLinkDoesNotExist` for an account that is not linked yet.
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
