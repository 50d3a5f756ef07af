/*
 * Requests to the server about friends: each class names one command, and its setters store the
 * parameters under the keys that go out with it. Set the properties first, then run the call.
 * Removal has a second form, which rewrites its parameter just before the base class sends it.
 */
namespace Gorvash.Client.Backend;

public sealed class CallInvite(CallContext context) : CallSessionBinded(context, "Friends/Invite")
{
    public string FullNick { set => AddParameter("nick", value); }
}

public sealed class CallAccept(CallContext context, PlayerModels models) : CallWithData(context, models, "Friends/Accept")
{
    public string FullNick { set => AddParameter("nick", value); }

    public string MessageId { set => AddParameter("message_id", value); }
}

/// Turns an invitation down.
public sealed class CallCancel(CallContext context, PlayerModels models) : CallWithData(context, models, "Friends/Cancel")
{
    public string FullNick { set => AddParameter("nick", value); }

    public string MessageId { set => AddParameter("message_id", value); }
}

public sealed class CallRefresh(CallContext context, PlayerModels models) : CallWithData(context, models, "Friends/Refresh");

public sealed class CallSendGift(CallContext context, PlayerModels models) : CallWithData(context, models, "Friends/SendGift")
{
    public string FullNick { set => AddParameter("nick", value); }
}

/// <summary>
/// Left open for inheritance because GorvashDeleteFriendCall reuses the command and the setter, and
/// changes only the form in which the names go out.
/// </summary>
public class CallRemove(CallContext context, PlayerModels models) : CallWithData(context, models, "Friends/Delete")
{
    public string[] FriendsNicks { set => AddParameter("nicks", value); }
}

/// Sends the names as one text that holds a JSON array, since an array among the parameters would go out wrapped in its type's name.
public sealed class GorvashDeleteFriendCall(CallContext context, PlayerModels models) : CallRemove(context, models)
{
    /// <summary>
    /// The conversion waits until here because the setter stores a plain array; by now the names
    /// are in CallParameters.
    /// </summary>
    public override void Call(Action<CallBase>? actionOnOk = null, Action<CallBase>? actionOnFail = null)
    {
        // The text takes the array's place under the same key, so this has to come before
        // base.Call. Two names become the single text ["ann","bob"]; with no names set it is [].
        AddParameter("nicks", Context.Json.SerializeObject(CallParameters.GetValueOrDefault("nicks") as string[] ?? []));
        base.Call(actionOnOk, actionOnFail);
    }
}
