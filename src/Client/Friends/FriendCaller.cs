using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// A friend looks for a match, and can be met there if one presses PLAY within some seconds.
public sealed record FriendSearchesEvent(string Friend) : IMessageBusEvent;

/// Calls the friends for whom the player's room is held open.
sealed class FriendCaller(RelayClientWrapper relay, ChatService chat) : IGameService, IRelayListener
{
    /// In this room.
    readonly HashSet<string> _called = [];

    public GameFeature Feature => GameFeature.Friends;

    public void Initialize() => relay.AddCallbacks(this);

    public void Dispose() => relay.RemoveCallbacks(this);

    public void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.JoinedRoom) _called.Clear();
        if (report is not RelayReport.FriendsAwaited awaited) return;

        foreach (var nick in awaited.Nicks.Where(_called.Add)) chat.SendPrivateCommand(nick, ChatConstants.SEARCHING_CMD);
    }
}
