using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>Asks the server to change the list of friends, which changes only with its reply. `onFailure` gets the error code.</summary>
public sealed class FriendsSystem(CallFactory callFactory)
{
    public void InviteFriend(string fullNick, Action? onSuccess = null, Action<int>? onFailure = null) =>
        Send<CallInvite>(call => call.FullNick = fullNick, onSuccess, onFailure);

    public void AcceptFriend(string fullNick, string messageId, Action? onSuccess = null, Action<int>? onFailure = null) =>
        Send<CallAccept>(call => (call.FullNick, call.MessageId) = (fullNick, messageId), onSuccess, onFailure);

    public void CancelFriend(string fullNick, string messageId, Action? onSuccess = null, Action<int>? onFailure = null) =>
        Send<CallCancel>(call => (call.FullNick, call.MessageId) = (fullNick, messageId), onSuccess, onFailure);

    public void DeleteFriends(string[] fullNicks, Action? onSuccess = null, Action<int>? onFailure = null) =>
        Send<CallRemove>(call => call.FriendsNicks = fullNicks, onSuccess, onFailure);

    public void RefreshFriends(Action? onSuccess = null, Action<int>? onFailure = null) => Send<CallRefresh>(null, onSuccess, onFailure);

    public void SendGift(string fullNick, Action? onSuccess = null, Action<int>? onFailure = null) =>
        Send<CallSendGift>(call => call.FullNick = fullNick, onSuccess, onFailure);

    void Send<T>(Action<T>? fill, Action? onSuccess, Action<int>? onFailure) where T : CallBase =>
        callFactory.Send(fill, _ => onSuccess?.Invoke(), call => onFailure?.Invoke(call.ErrorCode));
}

public sealed class CallInvite(CallContext context) : CallSessionBinded(context, Wire.InviteFriend.Path)
{
    public string FullNick { set => AddParameter(Wire.InviteFriend.Nick, value); }
}

public sealed class CallAccept(CallContext context) : CallSessionBinded(context, Wire.AcceptFriend.Path)
{
    public string FullNick { set => AddParameter(Wire.AcceptFriend.Nick, value); }

    public string MessageId { set => AddParameter(Wire.AcceptFriend.MessageId, value); }
}

/// <summary>Turns an invitation down.</summary>
public sealed class CallCancel(CallContext context) : CallSessionBinded(context, Wire.CancelFriend.Path)
{
    public string FullNick { set => AddParameter(Wire.CancelFriend.Nick, value); }

    public string MessageId { set => AddParameter(Wire.CancelFriend.MessageId, value); }
}

public sealed class CallRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshFriends.Path);

public sealed class CallSendGift(CallContext context) : CallSessionBinded(context, Wire.SendGift.Path)
{
    public string FullNick { set => AddParameter(Wire.SendGift.Nick, value); }
}

public sealed class CallRemove(CallContext context) : CallSessionBinded(context, Wire.DeleteFriends.Path)
{
    public string[] FriendsNicks { set => AddJsonParameter(Wire.DeleteFriends.Nicks, value); }
}
