using System.Runtime.Serialization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;
using R3;

namespace Gorvash.Client;

/// <summary>
/// The signed-in player's account: what the server last confirmed, and the changes that the client has made since then.
/// There is one object for the whole run. Every reply that contains a "player" updates it.
/// </summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public class UserModel : IModel, ITutorialState
{
    [JsonProperty("id_user")] public string Id { get; set; } = "";

    /// <summary>The player's unique name: the name that the player chose, '#' and four digits.</summary>
    [JsonProperty("nick")] public ReactiveProperty<string> Nick { get; } = new("");

    /// <summary>Trophies.</summary>
    [JsonProperty("elo")] public ReactiveProperty<int> Elo { get; } = new();

    /// <summary>Amounts by resource id.</summary>
    [JsonProperty("resources"), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ReactiveProperty<int>> Resources { get; } = [];

    /// <summary>Linked platform accounts, by the platform's name.</summary>
    [JsonProperty("social_network_data")] public Dictionary<string, SocialNetworkData> SocialNetworkData { get; } = [];

    /// <summary>The step of the onboarding funnel.</summary>
    [JsonProperty("funnel")] public int Funnel { get; set; } = -1;

    [JsonProperty("device")] public string Device { get; set; } = "";

    /// <summary>Kept by the server for the player, and never read here.</summary>
    [JsonProperty("data")] public string Data { get; set; } = "";

    [JsonProperty("arena_rank")] public string ArenaRank { get; set; } = "notRanked";
    [JsonProperty("last_attack_recieved")] public string LastAttackRecieved { get; set; } = "";
    [JsonProperty("shield_until")] public string ShieldUntil { get; set; } = "";
    [JsonProperty("isfirstSessionOfDay")] public bool IsFirstSessionOfDay { get; set; }
    [JsonProperty("first_session")] public int FirstSession { get; set; }
    [JsonProperty("data_save_time")] public int DataSaveTime { get; set; }

    /// <summary>Null, empty or "none" if the player has no clan.</summary>
    [JsonProperty("clanId", NullValueHandling = NullValueHandling.Include)] public string? ClanId { get; set; }
    [JsonProperty("clanName", NullValueHandling = NullValueHandling.Include)] public string? ClanName { get; set; }
    [JsonProperty("clanLeaveDate")] public int ClanLeaveDate { get; set; }
    [JsonProperty("clanExpelDate")] public int ClanExpelDate { get; set; }

    [JsonProperty("clanVisuals", NullValueHandling = NullValueHandling.Include)]
    public Dictionary<string, string>? ClanVisuals { get; set; }

    /// <summary>The result of a match whose end the player missed, or null. Cleared once the lobby has shown it.</summary>
    public MissedMatchModel? MissedMatch { get; set; }

    public bool IsTutorialRunning { get; set; }

    public string? CurrentTutorialId { get; set; }

    /// <summary>The number of replies that contained the account. Each has replaced what the client had changed before it.</summary>
    public int Updates { get; private set; }

    public bool IsUserModelLinked => SocialNetworkData.Count > 0;

    /// <summary>Clears the values that a reply about another player might not overwrite.</summary>
    public void Forget()
    {
        Id = "";
        Funnel = -1;
        SocialNetworkData.Clear();
        ClanId = null;
        ClanName = null;
        ClanVisuals = null;
        ClanLeaveDate = 0;
        ClanExpelDate = 0;
    }

    /// <summary>Called once a login has set the clock to the server's time. Until then, the clock was this machine's.</summary>
    internal virtual void OnClockSet() { }

    [OnDeserialized]
    void OnUpdated(StreamingContext _) => Updates++;
}

/// <summary>The account, with the values that only this game has. A class that asks for `UserModel` gets this object.</summary>
public sealed class GorvashHollowkinsUserModel(ITimeProvider serverTime) : UserModel
{
    const int Day = 86400;

    int _pointsResetAt;

    [JsonProperty("country")] public string? Country { get; set; }

    /// <summary>Points earned in today's matches. Returns 0 from midnight (UTC) on, even before the next reply confirms it.</summary>
    [JsonProperty("end_match_gorvash_points")]
    public int EndMatchGorvashPoints
    {
        get => serverTime.Time < _pointsResetAt ? field : 0;
        set
        {
            field = value;
            _pointsResetAt = GetNextEndMatchGorvashPointsReset();
        }
    }

    [JsonProperty("highest_elo")] public int HighestElo { get; set; }

    /// <summary>Returns the next midnight (UTC) by the server's clock, in Unix seconds.</summary>
    public int GetNextEndMatchGorvashPointsReset() => serverTime.Time / Day * Day + Day;

    internal override void OnClockSet() => _pointsResetAt = GetNextEndMatchGorvashPointsReset();
}
