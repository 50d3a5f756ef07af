using Gorvash.Economy;

namespace Gorvash.Client;

public sealed class CallInvite(CallContext context) : CallSessionBinded(context, Wire.InviteFriend.Path)
{
    public string FullNick { set => AddParameter(Wire.InviteFriend.Nick, value); }
}

public sealed class CallAccept(CallContext context) : CallSessionBinded(context, Wire.AcceptFriend.Path)
{
    public string FullNick { set => AddParameter(Wire.AcceptFriend.Nick, value); }

    public string MessageId { set => AddParameter(Wire.AcceptFriend.MessageId, value); }
}

/// Turns an invitation down.
public sealed class CallCancel(CallContext context) : CallSessionBinded(context, Wire.CancelFriend.Path)
{
    public string FullNick { set => AddParameter(Wire.CancelFriend.Nick, value); }

    public string MessageId { set => AddParameter(Wire.CancelFriend.MessageId, value); }
}

public sealed class CallRefresh(CallContext context) : CallSessionBinded(context, Wire.RefreshFriends.Path);

public sealed class CallSendGift(CallContext context) : CallSessionBinded(context, "Friends/SendGift")
{
    public string FullNick { set => AddParameter("nick", value); }
}

public sealed class CallRemove(CallContext context) : CallSessionBinded(context, Wire.DeleteFriends.Path)
{
    public string[] FriendsNicks { set => AddJsonParameter(Wire.DeleteFriends.Nicks, value); }
}
