using Gorvash.Client.Kernel;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// A call whose reply brings the account as the server now has it.
public abstract class CallWithPlayer(CallContext context, UserModel player, string command) : CallSessionBinded(context, command)
{
    [JsonProperty("player")] public UserModel Player => player;
}

public sealed class CallUpdateNick(CallContext context, UserModel player) : CallWithPlayer(context, player, "User/UpdateNick")
{
    public string Nick { set => AddParameter("nick", value); }
}

public sealed class CallChangeAvatar(CallContext context, UserModel player) : CallWithPlayer(context, player, "User/ChangeAvatar")
{
    public string Avatar { set => AddParameter("avatar", value); }
}

/// Buys an amount of a resource with the premium currency.
public sealed class CallUserConvertResource(CallContext context, UserModel player) : CallWithPlayer(context, player, "User/ConvertResource")
{
    public int Amount { set => AddParameter("amount", value); }

    public string Resource { set => AddParameter("resource", value); }
}

public sealed class CallUserFillWarehouse(CallContext context, UserModel player) : CallWithPlayer(context, player, "User/FillWarehouse")
{
    public string Resource { set => AddParameter("resource", value); }

    public float Percentage { set => AddParameter("percentage", value); }
}

/// Tells the server where push messages for this player go.
public sealed class CallUserUpdateToken : CallWithPlayer
{
    public CallUserUpdateToken(CallContext context, UserModel player) : base(context, player, "User/UpdateToken")
    {
        AddParameter("id_user", player.Id);
        AddParameter("platform", "ANDROID");
    }

    public string Language { set => AddParameter("language", value); }

    public string Token { set => AddParameter("token", value); }
}

/// Asks whoever has a push token to send it again.
public sealed record EventRequestToken : IMessageBusEvent;
