using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;
using R3;

namespace Gorvash.Client;

/// <summary>
/// The signed-in player's account: what the server last confirmed, plus what the client has changed ahead of it.
/// There is one for the whole run; every reply with a "player" is poured into it.
/// </summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public class UserModel : IModel, ITutorialState
{
    [JsonProperty("id_user")] public string Id { get; set; } = "";

    /// <summary>The unique name: the chosen one, '#' and four digits.</summary>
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

    /// <summary>Absent, empty or "none" without a clan.</summary>
    [JsonProperty("clanId", NullValueHandling = NullValueHandling.Include)] public string? ClanId { get; set; }
    [JsonProperty("clanName", NullValueHandling = NullValueHandling.Include)] public string? ClanName { get; set; }
    [JsonProperty("clanLeaveDate")] public int ClanLeaveDate { get; set; }
    [JsonProperty("clanExpelDate")] public int ClanExpelDate { get; set; }

    [JsonProperty("clanVisuals", NullValueHandling = NullValueHandling.Include)]
    public Dictionary<string, string>? ClanVisuals { get; set; }

    /// <summary>Kept until the lobby has told the player of it.</summary>
    public MissedMatchModel? MissedMatch { get; set; }

    public bool IsTutorialRunning { get; set; }

    public string? CurrentTutorialId { get; set; }

    public bool IsUserModelLinked => SocialNetworkData.Count > 0;

    /// <summary>Drops what a reply about another player might leave standing.</summary>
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
}

/// <summary>The account with what this game adds to it. Whoever asks for the `UserModel` gets this one.</summary>
public sealed class GorvashHollowkinsUserModel(ITimeProvider serverTime) : UserModel
{
    const int Day = 86400;

    int _pointsResetAt;

    [JsonProperty("country")] public string? Country { get; set; }

    /// <summary>Points earned by matches today. They lapse at midnight, of which the server tells only with its next reply.</summary>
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

    /// <summary>The next midnight, UTC, in server time.</summary>
    public int GetNextEndMatchGorvashPointsReset() => serverTime.Time / Day * Day + Day;
}
