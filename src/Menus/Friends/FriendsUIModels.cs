using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>`UserID` is the player's own unique name.</summary>
sealed record FriendsMenuUIModel(
    string UserID, bool HasSeasonPass, FriendsListUIModel FriendsListUIModel, IReadOnlyList<FriendRequestUIModel> FriendRequestModels)
{
    public const int MaxFriends = 50;

    public int CurrentFriends => FriendsListUIModel.FriendsModels.Count;

    public int RequestsAmount => FriendRequestModels.Count;
}

/// <summary>Anything that stands in a list of the friends' screen.</summary>
abstract record FriendsRow;

/// <summary>A friend at one moment. `FriendID` is the unique name, `FriendUserID` the account.</summary>
sealed record FriendUIModel(string FriendID, string FriendUserID, eFriendState State, int Elo, bool HasSeasonPass = false) : FriendsRow
{
    public FriendUIModel(GorvashFriendModel friend, KnownNames names)
        : this(friend.Nick, friend.UserID, friend.State, friend.Elo, friend.HasSeasonPass) => FriendName = names.Of(friend.Nick);

    public string FriendName { get; init; } = UserNameUtils.GetName(FriendID);

    public bool IsOnline => State != eFriendState.OFFLINE;

    /// <summary>The rank among all friends, from 1; 0 outside the list.</summary>
    public int Index { get; init; }

    /// <summary>Rows take turns with two backgrounds.</summary>
    public bool IsDeep { get; init; }
}

sealed record FriendRequestUIModel(string FriendID, string MessageID, int Elo) : FriendsRow
{
    public string FriendName { get; init; } = UserNameUtils.GetName(FriendID);
}

enum eFriendsRewardState { IN_PROGRESS, CLAIMABLE }

/// <summary>`MilestoneAmount` is the number of friends that it takes.</summary>
sealed record FriendsRewardUIModel(string Id, eFriendsRewardState State, PrizeTypeUIModel PrizeTypeModel, int MilestoneAmount) : FriendsRow
{
    /// <summary>Another that is not due yet comes before it.</summary>
    public bool IsFarOff { get; init; }
}

sealed record FriendsHeading(bool IsOnline) : FriendsRow;

/// <summary>Nobody could be a friend yet.</summary>
sealed record FriendsAlone : FriendsRow;

/// <summary>Stands in a list that has nobody in it.</summary>
sealed record FriendsNotice(string Icon, string TitleKey, string MessageKey, bool OffersToShare = true) : FriendsRow;
