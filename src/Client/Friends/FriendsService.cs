using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>The list of friends, the requests, or somebody's presence has changed.</summary>
public sealed record FriendsChangedEvent : IMessageBusEvent;

/// <summary>Somebody has ended their friendship with the player, or turned a request down.</summary>
public sealed record TurnedDownEvent(string NickName) : IMessageBusEvent;

/// <summary>
/// The player's friends with their presence, and those who ask to be friends. Changes go through `FriendsSystem`, and show
/// here with its replies. The backend knows nothing of presence: each client keeps asking its friends through the chat.
/// </summary>
public sealed class FriendsService(GorvashGameDynamicModel records, ChatService chat, CallFactory calls, IMessageBusGlobalSubscriber bus)
    : IGameService
{
    const float REFRESH_FRIENDS_STATE_THRESHOLD = 5, WAIT_RESPONSE_THRESHOLD = 60;

    /// <summary>Any player can set a refresh off, so they are spaced.</summary>
    const float SecondsBetweenRefreshes = 2;

    /// <summary>More than an answer takes over a bad line.</summary>
    const float AnswerTime = 2;

    /// <summary>For news that the chat did not bring, such as a friend's trophies.</summary>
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

    /// <summary>Fetches friends and requests behind the player's back.</summary>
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

    /// <summary>Asks. The answer comes to `GetUserStatePrivateResponse`.</summary>
    public void GetUserState(string nick) => chat.SendPrivateCommand(nick, ChatConstants.PLAYER_STATE_CMD);

    /// <summary>Who writes is there, whether they have been asked or not.</summary>
    internal void NoteSignOfLife(string nick)
    {
        if (GetFriend(nick) is { IsConnected: false } friend) SetFriendState(friend, eFriendState.ONLINE);
    }

    /// <summary>No friend, or one who was asked and isn't there. Nobody seems gone because the player's own line has been.</summary>
    internal bool HasGone(string nick) => chat.IsConnected && GetFriend(nick) is null or { IsConnected: false, SilentSeconds: > AnswerTime };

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
