using Newtonsoft.Json;
using R3;

namespace Gorvash.Economy;

/// Players by their unique names.
public abstract class FriendList
{
    [JsonProperty("last_refresh")] public int LastRefresh { get; set; }

    [JsonProperty("friends", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, Friend> Friends { get; set; } = [];

    [JsonProperty("friendsCount")]
    public int FriendsCount { get => ObservedCount.Value; set => ObservedCount.Value = value; }

    [JsonIgnore] public ReactiveProperty<int> ObservedCount { get; } = new();
}

public sealed class SuggestedFriendsModel : FriendList;

public class FriendModel : FriendList
{
    public Friend? GetFriendByNick(string nick) => Friends.GetValueOrDefault(nick);
}

/// The friends, and each of them once more with what this game shows.
public sealed class GameGorvashFriendsModel : FriendModel
{
    [JsonProperty("gorvashFriends", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, GameGorvashFriendsDynamicModel> GorvashFriends { get; set; } = [];
}
