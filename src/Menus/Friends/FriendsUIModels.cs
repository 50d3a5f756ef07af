using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// `UserID` is the player's own unique name.
sealed record FriendsMenuUIModel(
    string UserID, bool HasSeasonPass, FriendsListUIModel FriendsListUIModel, IReadOnlyList<FriendRequestUIModel> FriendRequestModels)
{
    public const int MaxFriends = 50;

    public int CurrentFriends => FriendsListUIModel.FriendsModels.Count;

    public int RequestsAmount => FriendRequestModels.Count;
}

/// Anything that stands in a list of the friends' screen.
abstract record FriendsRow;

/// A friend at one moment. `FriendID` is the unique name, `FriendUserID` the account.
sealed record FriendUIModel(string FriendID, string FriendUserID, eFriendState State, int Elo, bool HasSeasonPass = false) : FriendsRow
{
    public FriendUIModel(GorvashFriendModel friend, KnownNames names)
        : this(friend.Nick, friend.UserID, friend.State, friend.Elo, friend.HasSeasonPass) => FriendName = names.Of(friend.Nick);

    public string FriendName { get; init; } = UserNameUtils.GetName(FriendID);

    public bool IsOnline => State != eFriendState.OFFLINE;

    /// The rank among all friends, from 1; 0 outside the list.
    public int Index { get; init; }

    /// Rows take turns with two backgrounds.
    public bool IsDeep { get; init; }
}

sealed record FriendRequestUIModel(string FriendID, string MessageID, int Elo) : FriendsRow
{
    public string FriendName { get; init; } = UserNameUtils.GetName(FriendID);
}

enum eFriendsRewardState { IN_PROGRESS, CLAIMABLE }

/// `MilestoneAmount` is the number of friends that it takes.
sealed record FriendsRewardUIModel(string Id, eFriendsRewardState State, PrizeTypeUIModel PrizeTypeModel, int MilestoneAmount) : FriendsRow
{
    /// Another that is not due yet comes before it.
    public bool IsFarOff { get; init; }
}

sealed record FriendsHeading(bool IsOnline) : FriendsRow;

/// Nobody could be a friend yet.
sealed record FriendsAlone : FriendsRow;

/// Stands in a list that has nobody in it.
sealed record FriendsNotice(string Icon, string TitleKey, string MessageKey, bool OffersToShare = true) : FriendsRow;
