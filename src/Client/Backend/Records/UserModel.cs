using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;
using R3;

namespace Gorvash.Client;

/// The signed-in player's account: what the server last confirmed, plus what the client has changed ahead of it.
/// There is one for the whole run; every reply with a "player" is poured into it.
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public class UserModel : IModel, ITutorialState
{
    [JsonProperty("id_user")] public string Id { get; set; } = "";

    /// The unique name: the chosen one, '#' and four digits.
    [JsonProperty("nick")] public ReactiveProperty<string> Nick { get; } = new("");

    /// Trophies.
    [JsonProperty("elo")] public ReactiveProperty<int> Elo { get; } = new();

    /// Amounts by resource id.
    [JsonProperty("resources"), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ReactiveProperty<int>> Resources { get; } = [];

    /// Linked platform accounts, by the platform's name.
    [JsonProperty("social_network_data")] public Dictionary<string, SocialNetworkData> SocialNetworkData { get; } = [];

    /// The step of the onboarding funnel.
    [JsonProperty("funnel")] public int Funnel { get; set; } = -1;

    [JsonProperty("device")] public string Device { get; set; } = "";

    /// Kept by the server for the player, and never read here.
    [JsonProperty("data")] public string Data { get; set; } = "";

    [JsonProperty("arena_rank")] public string ArenaRank { get; set; } = "notRanked";
    [JsonProperty("last_attack_recieved")] public string LastAttackRecieved { get; set; } = "";
    [JsonProperty("shield_until")] public string ShieldUntil { get; set; } = "";
    [JsonProperty("isfirstSessionOfDay")] public bool IsFirstSessionOfDay { get; set; }
    [JsonProperty("first_session")] public int FirstSession { get; set; }
    [JsonProperty("data_save_time")] public int DataSaveTime { get; set; }

    /// Absent, empty or "none" without a clan.
    [JsonProperty("clanId", NullValueHandling = NullValueHandling.Include)] public string? ClanId { get; set; }
    [JsonProperty("clanName", NullValueHandling = NullValueHandling.Include)] public string? ClanName { get; set; }
    [JsonProperty("clanLeaveDate")] public int ClanLeaveDate { get; set; }
    [JsonProperty("clanExpelDate")] public int ClanExpelDate { get; set; }

    [JsonProperty("clanVisuals", NullValueHandling = NullValueHandling.Include)]
    public Dictionary<string, string>? ClanVisuals { get; set; }

    /// Kept until the lobby has told the player of it.
    public MissedMatchModel? MissedMatch { get; set; }

    public bool IsTutorialRunning { get; set; }

    public string? CurrentTutorialId { get; set; }

    public bool IsUserModelLinked => SocialNetworkData.Count > 0;

    /// Drops what a reply about another player might leave standing.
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

/// The account with what this game adds to it. Whoever asks for the `UserModel` gets this one.
public sealed class GorvashHollowkinsUserModel(ITimeProvider serverTime) : UserModel
{
    const int Day = 86400;

    int _pointsResetAt;

    [JsonProperty("country")] public string? Country { get; set; }

    /// Points earned by matches today. They lapse at midnight, of which the server tells only with its next reply.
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

    /// The next midnight, UTC, in server time.
    public int GetNextEndMatchGorvashPointsReset() => serverTime.Time / Day * Day + Day;
}
