/*
 * Names the friend calls and holds the JSON data about friends. The constants under Wire give each
 * call its path and the names of its parameters, while Json.NET fills the models. FriendList
 * carries players keyed by nick and a count that can be observed; FriendModel adds a look-up by
 * nick, and GameGorvashFriendsModel a second dictionary with richer entries.
 */
using Newtonsoft.Json;
using R3;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class InviteFriend
    {
        public const string Path = "Friends/Invite";
        public const string Nick = "nick";
    }

    public static class AcceptFriend
    {
        public const string Path = "Friends/Accept";
        public const string Nick = "nick";
        public const string MessageId = "message_id";
    }

    public static class CancelFriend
    {
        public const string Path = "Friends/Cancel";
        public const string Nick = "nick";
        public const string MessageId = "message_id";
    }

    public static class RefreshFriends
    {
        public const string Path = "Friends/Refresh";
    }

    public static class DeleteFriends
    {
        public const string Path = "Friends/Delete";
        public const string Nicks = "nicks";
    }

    public static class SendGift
    {
        public const string Path = "Friends/SendGift";
        public const string Nick = "nick";
    }
}

/// <summary>Players by their unique names.</summary>
public abstract class FriendList
{
    [JsonProperty("last_refresh")] public int LastRefresh { get; set; }

    /// <summary>
    /// A null in the JSON is ignored, so the dictionary stays as it was. Under Json.NET's default
    /// handling, populating an existing instance adds entries and overwrites equal nicks, but drops
    /// nobody who is absent from the JSON.
    /// </summary>
    [JsonProperty("friends", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, Friend> Friends { get; set; } = [];

    /// <summary>
    /// Stored apart from Friends: adding to or removing from the dictionary neither changes this
    /// number nor notifies the subscribers of ObservedCount.
    /// </summary>
    [JsonProperty("friendsCount")]
    public int FriendsCount { get => ObservedCount.Value; set => ObservedCount.Value = value; }

    [JsonIgnore] public ReactiveProperty<int> ObservedCount { get; } = new();
}

public sealed class SuggestedFriendsModel : FriendList;

public class FriendModel : FriendList
{
    public const int MostFriends = 50;

    /// <summary>
    /// Gives null for an unknown nick, while a null nick throws. It looks only in Friends, not in
    /// GorvashFriends.
    /// </summary>
    public Friend? GetFriendByNick(string nick) => Friends.GetValueOrDefault(nick);
}

/// <summary>The player's friends. `GorvashFriends` has each of them again, with the data that only this game shows.</summary>
public sealed class GameGorvashFriendsModel : FriendModel
{
    [JsonProperty("gorvashFriends", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, GameGorvashFriendsDynamicModel> GorvashFriends { get; set; } = [];
}

/// <summary>A friend, or a player suggested as one.</summary>
public class Friend
{
    [JsonProperty("Nick")] public string Nick { get; set; } = "";
    [JsonProperty("Avatar")] public string Avatar { get; set; } = "";
    [JsonProperty("Level")] public int Level { get; set; }
    [JsonProperty("LastConnection")] public int LastConnection { get; set; }
    [JsonProperty("todayGifted")] public bool TodayGifted { get; set; }
}

/// <summary>A friend, with the data that only this game shows.</summary>
public sealed class GameGorvashFriendsDynamicModel : Friend
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("Elo")] public int Elo { get; set; }
    [JsonProperty("premium_season_pass")] public bool PremiumSeasonPass { get; set; }
}
