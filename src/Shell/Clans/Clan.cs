/*
 * Holds a clan's data in the form that travels as JSON, and the view of it that the client works
 * with. `ClanDynamicModel` and `ClanMember` can be written to, and the server's commands create
 * and change them. `Clan` keeps no copy: its properties read through to the record it was given.
 * The two events at the end tell the message bus which clan the player has joined or left.
 */
using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>A clan as the server describes it.</summary>
sealed class ClanDynamicModel
{
    /// <summary>In place of a clan's id, for a player without one.</summary>
    public const string None = "none";

    public const int LongestName = 20, LongestDescription = 200;

    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("name")] public string Name { get; set; } = "";
    [JsonProperty("description")] public string Description { get; set; } = "";
    [JsonProperty("leaderId")] public string LeaderId { get; set; } = "";

    /// <summary>In the order in which they joined.</summary>
    [JsonProperty("members", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public OrderedDictionary<string, ClanMember> Members { get; set; } = [];

    /// <summary>
    /// `Replace` builds a new dictionary when JSON is read into an existing record. By default the
    /// entries would be merged, and removed ones would stay. The same holds for `Members`.
    /// </summary>
    [JsonProperty("visuals", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, string> Visuals { get; set; } = [];

    [JsonProperty("score")] public int Score { get; set; }
    [JsonProperty("maxMembers")] public int MaxMembers { get; set; }
    [JsonProperty("countryCode")] public string CountryCode { get; set; } = "";
    /// <summary>
    /// A value of its own, not derived from `Members`. The server's checks for room count `Members`
    /// instead.
    /// </summary>
    [JsonProperty("membersCount")] public int MembersCount { get; set; }

    /// <summary>
    /// Takes letters and digits of any script, and spaces between them. "Red Fox 7" passes, while
    /// "Al" is too short, " Red" starts with a space and "Red-Fox" has a hyphen.
    /// </summary>
    public static bool IsValidName(string name) =>
        name.Length is >= 3 and <= LongestName && name == name.Trim() && name.All(letter => char.IsLetterOrDigit(letter) || letter == ' ');
}

sealed class ClanMember
{
    [JsonProperty("Id")] public string Id { get; set; } = "";
    [JsonProperty("nick")] public string Nick { get; set; } = "";
    [JsonProperty("elo")] public int Elo { get; set; }
    [JsonProperty("level")] public int Level { get; set; }
}

/// <summary>A clan as the last reply about it left it.</summary>
sealed class Clan(ClanDynamicModel data) : IModel
{
    public ClanDynamicModel Data => data;

    public string Id => data.Id;
    public string Name => data.Name;
    public string Description => data.Description;
    public string LeaderId => data.LeaderId;
    public int Score => data.Score;
    public int MaxMembers => data.MaxMembers;
    public string CountryCode => data.CountryCode;
    public int MembersCount => data.MembersCount;

    public IEnumerable<ClanMember> Members => data.Members.Values;

    /// <summary>
    /// Null if no listed member has the leader's id, as with an empty member list.
    /// </summary>
    public ClanMember? Leader => Members.FirstOrDefault(member => member.Id == LeaderId);

    public IEnumerable<string> VisualElements => data.Visuals.Keys;

    public string? GetVisualValue(string element) => data.Visuals.GetValueOrDefault(element);
}

readonly record struct ClanMemberJoinEvent(string ClanId) : IMessageBusEvent;

readonly record struct ClanMemberLeaveEvent(string ClanId) : IMessageBusEvent;
