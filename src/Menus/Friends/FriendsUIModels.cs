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

/// <summary>A row in a list of the friends' screen.</summary>
abstract record FriendsRow;

/// <summary>A friend's data at one moment. `FriendID` is the unique name, `FriendUserID` the id of the account.</summary>
sealed record FriendUIModel(string FriendID, string FriendUserID, eFriendState State, int Elo, bool HasSeasonPass = false) : FriendsRow
{
    public FriendUIModel(GorvashFriendModel friend, KnownNames names)
        : this(friend.Nick, friend.UserID, friend.State, friend.Elo, friend.HasSeasonPass) => FriendName = names.Of(friend.Nick);

    public string FriendName { get; init; } = UserNameUtils.GetName(FriendID);

    public bool IsOnline => State != eFriendState.OFFLINE;

    /// <summary>The rank among all friends, from 1; 0 outside the list.</summary>
    public int Index { get; init; }

    /// <summary>Whether the row has the darker of two backgrounds, which alternate.</summary>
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
    /// <summary>True if another reward that can't be claimed yet comes before this one.</summary>
    public bool IsFarOff { get; init; }
}

sealed record FriendsHeading(bool IsOnline) : FriendsRow;

/// <summary>Explains that the player can't have friends yet, because nobody else can reach the player's server.</summary>
sealed record FriendsAlone : FriendsRow;

/// <summary>A message in the list, for example when it is empty.</summary>
sealed record FriendsNotice(string Icon, string TitleKey, string MessageKey, bool OffersToShare = true) : FriendsRow;
