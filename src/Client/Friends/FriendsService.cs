using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>The list of friends, the requests, or somebody's presence has changed.</summary>
public sealed record FriendsChangedEvent : IMessageBusEvent;

/// <summary>Somebody has ended their friendship with the player, or turned a request down.</summary>
public sealed record TurnedDownEvent(string NickName) : IMessageBusEvent;

/// <summary>
/// The player's friends with their presence, and the open friend requests. `FriendsSystem` makes the changes, which appear here
/// with the server's reply. The server doesn't track presence: each client regularly asks its friends through the chat.
/// </summary>
public sealed class FriendsService(GorvashGameDynamicModel records, ChatService chat, CallFactory calls, IMessageBusGlobalSubscriber bus)
    : IGameService
{
    const float REFRESH_FRIENDS_STATE_THRESHOLD = 5, WAIT_RESPONSE_THRESHOLD = 60;

    /// <summary>Shortest time between two refreshes, since any other player can trigger one.</summary>
    const float SecondsBetweenRefreshes = 2;

    /// <summary>Seconds within which a friend's client answers, even over a bad connection.</summary>
    const float AnswerTime = 2;

    /// <summary>Seconds between regular refreshes, for news that the chat doesn't bring, such as a friend's trophies.</summary>
    const float RefreshCooldown = 180;

    List<GorvashFriendModel> _friends = [];
    GameGorvashFriendsModel? _builtFrom;
    InBoxModel? _toldInbox;
    float _sinceAsked, _sinceRefreshed;
    bool _needsRefresh, _hasChanged, _wasConnected;

    public GameFeature Feature => GameFeature.Friends;

    public void Initialize()
    {
        _sinceRefreshed = SecondsBetweenRefreshes;
        GetFriends();
    }

    public void Tick(float deltaTime)
    {
        _sinceRefreshed += deltaTime;
        if (_needsRefresh ? _sinceRefreshed >= SecondsBetweenRefreshes : _sinceRefreshed >= RefreshCooldown && chat.IsConnected) Refresh();

        _sinceAsked += deltaTime;
        if (_sinceAsked >= REFRESH_FRIENDS_STATE_THRESHOLD || (chat.IsConnected && !_wasConnected)) RefreshFriendsOnlineState();
        _wasConnected = chat.IsConnected;

        GetFriends();
        foreach (var friend in _friends)
        {
            friend.SilentSeconds += deltaTime;
            if (friend.SilentSeconds >= WAIT_RESPONSE_THRESHOLD || !chat.IsConnected) SetFriendState(friend, eFriendState.OFFLINE);
        }

        if (!_hasChanged && _toldInbox == records.Inbox) return;

        _hasChanged = false;
        _toldInbox = records.Inbox;
        bus.Notify(new FriendsChangedEvent());
    }

    public void Dispose()
    {
        _friends = [];
        _builtFrom = null;
        _needsRefresh = false;
        _wasConnected = false;
    }

    /// <summary>In the order in which they became friends.</summary>
    public IReadOnlyList<GorvashFriendModel> GetFriends()
    {
        // Each reply brings a whole new table.
        if (_builtFrom == records.Friends) return _friends;

        _builtFrom = records.Friends;
        _friends = [.. _builtFrom?.GorvashFriends.Values.Select(ModelOf) ?? []];
        _hasChanged = true;
        return _friends;
    }

    public GorvashFriendModel? GetFriend(string nick) => GetFriends().FirstOrDefault(friend => UserNameUtils.AreSame(friend.Nick, nick));

    public bool IsFriend(string nick) => GetFriend(nick) is not null;

    public List<FriendRequest> GetFriendsInvitations()
    {
        var requests = records.Inbox?.Messages.Values.Where(message => message.Type == Message.MessageType.FRIEND_REQUEST);
        return [.. requests?.Select(FriendRequest.From) ?? []];
    }

    /// <summary>Fetches friends and requests in the background, with one of the next ticks.</summary>
    public void RefreshSoon() => _needsRefresh = true;

    internal void OnTurnedDown(string nick)
    {
        RefreshSoon();
        bus.Notify(new TurnedDownEvent(nick));
    }

    public void RefreshFriendsOnlineState()
    {
        _sinceAsked = 0;
        foreach (var friend in GetFriends()) GetUserState(friend.Nick);
    }

    /// <summary>Asks a friend's client for its state. The answer arrives in `GetUserStatePrivateResponse`.</summary>
    public void GetUserState(string nick) => chat.SendPrivateCommand(nick, ChatConstants.PLAYER_STATE_CMD);

    /// <summary>
    /// Marks a friend as online because an invitation from them has arrived. Nobody can invite others in a match, so a friend who was in
    /// one when last asked has left it since.
    /// </summary>
    internal void NoteInvitation(string nick)
    {
        if (GetFriend(nick) is { State: eFriendState.OFFLINE or eFriendState.PLAYING } friend) SetFriendState(friend, eFriendState.ONLINE);
    }

    /// <summary>
    /// Returns true for a player who is no friend, or a friend who was asked for their state and
    /// isn't there. Always false while this client is not connected to the chat itself.
    /// </summary>
    internal bool HasGone(string nick) =>
        chat.IsConnected && GetFriend(nick) is null or { IsConnected: false, SilentSeconds: > AnswerTime };

    internal void GetUserStatePrivateResponse(string sender, string message)
    {
        if (GetFriend(sender) is not { } friend) return;

        SetFriendState(friend, message switch
        {
            ChatConstants.ALIVE_CMD => eFriendState.ONLINE,
            ChatConstants.PLAYING_CMD => eFriendState.PLAYING,
            ChatConstants.IN_PARTY_CMD => eFriendState.IN_PARTY,
            _ => eFriendState.OFFLINE,
        });
    }

    void SetFriendState(GorvashFriendModel friend, eFriendState state)
    {
        _hasChanged |= friend.State != state;
        friend.State = state;
        friend.SilentSeconds = 0;
    }

    GorvashFriendModel ModelOf(GameGorvashFriendsDynamicModel record)
    {
        if (_friends.Find(friend => friend.Nick == record.Nick) is { } known)
        {
            known.Record = record;
            return known;
        }

        GetUserState(record.Nick);
        return new GorvashFriendModel(record);
    }

    void Refresh()
    {
        _needsRefresh = false;
        _sinceRefreshed = 0;
        calls.Send<CallRefresh>(call => call.IsQuiet = true);
    }
}

sealed class FriendsModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<FriendsSystem>().SingleInstance();
        builder.RegisterType<FriendshipRewardsSystem>().SingleInstance();
        builder.RegisterType<FriendsService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<MatchPresence>().SingleInstance();
        builder.RegisterType<ChatPrivateMessageHandler>().AsSelf().As<IGameService>().SingleInstance();
    }
}
