using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed class FriendsUIService(
    FriendsService friends,
    FriendshipRewardsSystem rewards,
    PrizesUIService prizes,
    GorvashGameDynamicModel records,
    UserModel user,
    KnownNames names,
    CoreServerSettings server,
    ChatService chat,
    ShareService share,
    Clipboard clipboard,
    Texts texts)
{
    public string OwnId => user.Nick.Value;

    public bool IsAlone => server.IsForOneOnly;

    public bool IsHostAway => chat.IsServerAway;

    public FriendsMenuUIModel GetFriendsMenuUIModel() => new(
        OwnId,
        records.SeasonPass is { IsPremiumPassUnlocked: true },
        new FriendsListUIModel(
            [.. friends.GetFriends().Select(friend => new FriendUIModel(friend, names))],
            [.. rewards.GetFriendshipRewards().Where(reward => !rewards.IsClaimed(reward)).Select(ModelOf)])
        {
            IsAlone = IsAlone,
            IsHostAway = IsHostAway,
        },
        GetRequests());

    /// <summary>Returns the friend's name, or null if the player with that ID is no friend.</summary>
    public string? NameOfFriend(string id) => friends.GetFriend(id) is { } friend ? names.Of(friend.Nick) : null;

    public void CopyOwnId() => clipboard.Text = OwnId;

    /// <summary>
    /// Shares a link to the player's server, where the account is. "localhost" is replaced by the machine's name.
    /// A server for one player has another port at each start, so the link is the address that it will have for guests.
    /// </summary>
    public bool ShareFriendLink()
    {
        var link = new UriBuilder(IsAlone ? AloneWidget.GuestAddress : server.Address) { UserName = "", Password = "" };
        if (link.Uri.IsLoopback) link.Host = Environment.MachineName;
        return share.Share(link.ToString(), text: texts.Get("UI_FRIENDS_SHARE_TEXT", OwnId), title: texts.Get("UI_FRIENDS_SHARE_TITLE"));
    }

    List<FriendRequestUIModel> GetRequests()
    {
        var requests = friends.GetFriendsInvitations();
        var askers = requests.ConvertAll(request => request.Nick);
        return requests.ConvertAll(request => new FriendRequestUIModel(request.Nick, request.MessageID, request.Elo)
        {
            FriendName = names.Of(request.Nick, askers),
        });
    }

    FriendsRewardUIModel ModelOf(GameFriendshipRewardStaticModel reward) => new(
        reward.id,
        rewards.CanBeClaimed(reward) ? eFriendsRewardState.CLAIMABLE : eFriendsRewardState.IN_PROGRESS,
        prizes.Of(reward.Prizes().First()),
        reward.friendsAmount);
}
