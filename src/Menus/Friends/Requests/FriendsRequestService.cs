using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>
/// Makes and ends friendships, and notifies the other player. `onFailure` gets an error code. If the client can tell by itself that a call
/// would fail, it reports the error without making the call.
/// </summary>
sealed class FriendsRequestService(FriendsSystem server, FriendsService friends, ChatService chat, UserModel user, IMessageBus bus)
    : IInitializable, IDisposable
{
    /// <summary>Players with an unanswered request. Case is ignored, because an ID may have been typed in other capitals.</summary>
    readonly HashSet<string> _sentRequests = new(StringComparer.OrdinalIgnoreCase);

    bool IsFull => friends.GetFriends().Count >= FriendsMenuUIModel.MaxFriends;

    /// <summary>Returns the key of the text that explains an error, or null for a connection error, which has a popup of its own.</summary>
    public static string? Explanation(int errorCode) => errorCode switch
    {
        ErrorCodes.FriendsInvalidUser => "UI_FRIENDS_UNKNOWN",
        ErrorCodes.FriendsUserAlreadyFriend => "UI_FRIENDS_ALREADY",
        ErrorCodes.FriendsUserAlreadyPending => "UI_FRIENDS_PENDING",
        ErrorCodes.FriendsUserNotPending => "UI_FRIENDS_NOT_PENDING",
        ErrorCodes.FriendsMaxFriendsReached => "UI_FRIENDS_FULL",
        ErrorCodes.FriendsOtherMaxFriendsReached => "UI_FRIENDS_OTHER_FULL",
        RewardErrorCodes.STATISTICS_NOT_REACHED => "UI_FRIENDS_TOO_FEW",
        _ => null,
    };

    public void Initialize()
    {
        bus.Subscribe<FriendsChangedEvent>(ForgetAccepted);
        bus.Subscribe<TurnedDownEvent>(ForgetTurnedDown);
        bus.Subscribe<ChatDisconnectEvent>(ForgetAll);
    }

    public void Dispose()
    {
        bus.UnSubscribe<FriendsChangedEvent>(ForgetAccepted);
        bus.UnSubscribe<TurnedDownEvent>(ForgetTurnedDown);
        bus.UnSubscribe<ChatDisconnectEvent>(ForgetAll);
    }

    /// <summary>Sends a friend request. If the other player has already sent one, accepts that instead.</summary>
    public void SendRequest(string friendID, Action? onSuccess = null, Action<int>? onFailure = null)
    {
        if (friends.IsFriend(friendID)) onFailure?.Invoke(ErrorCodes.FriendsUserAlreadyFriend);
        else if (IsFull) onFailure?.Invoke(ErrorCodes.FriendsMaxFriendsReached);
        else if (friends.GetFriendsInvitations().Find(request => UserNameUtils.AreSame(request.Nick, friendID)) is { } theirs)
            AcceptRequest(theirs.Nick, theirs.MessageID, onSuccess, onFailure);
        else server.InviteFriend(friendID, (() => OnRequestSent(friendID)) + onSuccess, onFailure);
    }

    public void AcceptRequest(string friendID, string messageID, Action? onSuccess = null, Action<int>? onFailure = null)
    {
        if (IsFull) onFailure?.Invoke(ErrorCodes.FriendsMaxFriendsReached);
        else server.AcceptFriend(friendID, messageID, onSuccess, (_ => friends.RefreshSoon()) + onFailure);
    }

    public void RejectRequest(string friendID, string messageID, Action? onSuccess = null, Action<int>? onFailure = null) =>
        server.CancelFriend(friendID, messageID, (() => TellTurnedDown(friendID)) + onSuccess, (_ => friends.RefreshSoon()) + onFailure);

    /// <summary>Fetches the friends and the friend requests from the server.</summary>
    public void RefreshFriends(Action? onSuccess = null) => server.RefreshFriends(onSuccess);

    public void DeleteFriend(params string[] friendsFullNicks) => server.DeleteFriends(friendsFullNicks, () =>
    {
        foreach (var nick in friendsFullNicks) TellTurnedDown(nick);
    });

    /// <summary>
    /// Returns whether a request was sent to that player since the game last connected to the chat, and isn't answered yet.
    /// </summary>
    public bool InvitationAlreadySent(string friendID) => _sentRequests.Contains(friendID);

    void ForgetAccepted(FriendsChangedEvent change) => _sentRequests.RemoveWhere(friends.IsFriend);

    void ForgetTurnedDown(TurnedDownEvent answer) => _sentRequests.Remove(answer.NickName);

    /// <summary>Without a connection, the client misses a "no". If a request is still open, the server refuses a second one.</summary>
    void ForgetAll(ChatDisconnectEvent lost) => _sentRequests.Clear();

    void TellTurnedDown(string friendID) =>
        chat.SendPrivateCommand(friendID, string.Format(ChatConstants.FRIEND_REMOVE_CMD_FORMAT, user.Nick.Value));

    void OnRequestSent(string friendID)
    {
        _sentRequests.Add(friendID);

        // When a player who is no friend asks for its state, the other game fetches its friend requests.
        friends.GetUserState(friendID);
    }
}
