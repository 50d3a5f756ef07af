/*
 * Covers the log of past fights from the client's request to the server's answer. CombatLogSystem
 * sends CallRefreshCombatLog with the player's id and a server timestamp, and RefreshCombatLog
 * answers on the same path. Searches are separate from that: they read whatever entries the
 * warehouse holds at the time. Each CombatLogEntry wraps one deserialized model and answers from
 * it without copying, so a change to the model shows in the entry.
 */
using Gorvash.Server;
using Gorvash.Shell;
using Newtonsoft.Json;

namespace Gorvash.Shelf;

/// <summary>A past fight, as the server describes it.</summary>
sealed class CombatLogEntryDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("time")] public int Time { get; set; }
    [JsonProperty("opponentId")] public string OpponentId { get; set; } = "";
    [JsonProperty("opponentNick")] public string OpponentNick { get; set; } = "";
    [JsonProperty("opponentElo")] public int OpponentElo { get; set; }
    [JsonProperty("opponentLevel")] public int OpponentLevel { get; set; }
    [JsonProperty("opponentClanId")] public string? OpponentClanId { get; set; }
    [JsonProperty("opponentClanName")] public string? OpponentClanName { get; set; }
    /// <summary>
    /// Has no setter because Json.NET fills the existing dictionary. Without this key in the JSON
    /// it stays empty rather than null, so the lookups in CombatLogEntry need no null check.
    /// </summary>
    [JsonProperty("opponentClanVisuals")] public Dictionary<string, string> OpponentClanVisuals { get; } = [];

    /// <summary>Any word that tells kinds of fights apart.</summary>
    [JsonProperty("context")] public string? Context { get; set; }

    [JsonProperty("isVictory")] public bool IsVictory { get; set; }
    [JsonProperty("eloDelta")] public int EloDelta { get; set; }
    [JsonProperty("resourceDeltas")] public Dictionary<string, int> ResourceDeltas { get; } = [];
    [JsonProperty("itemDeltas")] public Dictionary<string, int> ItemDeltas { get; } = [];
    [JsonProperty("isDefense")] public bool IsDefense { get; set; }
    [JsonProperty("isRevenge")] public bool IsRevenge { get; set; }
    [JsonProperty("isRevengeAvailable")] public bool IsRevengeAvailable { get; set; }
}

sealed class CombatLogEntry(CombatLogEntryDynamicModel data) : IModel
{
    public CombatLogEntryDynamicModel Data => data;

    public string Id => data.Id;
    public bool IsVictory => data.IsVictory;
    public bool IsDefeat => !data.IsVictory;
    public bool IsDefense => data.IsDefense;
    public bool IsAttack => !data.IsDefense;

    public IEnumerable<string> ResourceIds => data.ResourceDeltas.Keys;
    public IEnumerable<string> ItemIds => data.ItemDeltas.Keys;
    public IEnumerable<string> OpponentClanVisualElements => data.OpponentClanVisuals.Keys;

    /// <summary>
    /// Gives 0 for an id that the fight didn't record, so a missing resource looks the same as an
    /// unchanged one. ResourceIds tells them apart.
    /// </summary>
    public int GetResourceDelta(string id) => data.ResourceDeltas.GetValueOrDefault(id);

    public int GetItemDelta(string id) => data.ItemDeltas.GetValueOrDefault(id);

    /// <summary>
    /// A missing element gives an empty text and a warning in the log. Take the names from
    /// OpponentClanVisualElements to avoid both.
    /// </summary>
    public string GetOpponentClanVisual(string element)
    {
        if (data.OpponentClanVisuals.TryGetValue(element, out var value)) return value;

        Log.Warn($"No visual element {element} found in combat log entry {Id} for the opponents clan.");
        return "";
    }
}

enum EVictoryFilter { None, Victory, Defeat }

enum ETypeFilter { None, Attack, Defense }

/// <summary>The player's past fights. The shell has no fights: a game with fights must register them in the warehouse.</summary>
sealed class CombatLogSystem(IWarehouse<CombatLogEntry> entries, CallFactory callFactory)
{
    public void RefreshData(Action<bool>? onServerReply = null) =>
        callFactory.Send<CallRefreshCombatLog>(onOk: _ => onServerReply?.Invoke(true), onFail: _ => onServerReply?.Invoke(false));

    /// <summary>
    /// Each filter is compared with the opposite of what the entry is, which lets None through
    /// without a case of its own. For a won fight the opposite is Defeat: the filters None and
    /// Victory differ from it and pass, and only Defeat is turned away. A null or empty context
    /// matches every fight; any other must match exactly, including case.
    /// </summary>
    public IEnumerable<CombatLogEntry> FindEntries(string? context, EVictoryFilter victory, ETypeFilter type) => entries.Find(entry =>
        (string.IsNullOrEmpty(context) || entry.Data.Context == context)
        && victory != (entry.IsVictory ? EVictoryFilter.Defeat : EVictoryFilter.Victory)
        && type != (entry.IsDefense ? ETypeFilter.Attack : ETypeFilter.Defense));
}

static class CombatLogWire
{
    /// <summary>
    /// Shared by the call and the command, so that both ends change together.
    /// </summary>
    public const string Path = "CombatLog/RefreshData";
    public const string UserId = "id_user";
}

sealed class CallRefreshCombatLog : CallBase
{
    public CallRefreshCombatLog(CallContext context) : base(context, CombatLogWire.Path)
    {
        AddParameter(CombatLogWire.UserId, context.Player.Id);
        AddParameter(Wire.Time, context.ServerTime.GetServerTimestamp());
    }
}

/// <summary>
/// Returns nothing, because the shell has no fights.
/// The call comes without a session, so its reply must not reveal anything about a player.
/// </summary>
sealed class RefreshCombatLog() : OpenCommand(CombatLogWire.Path)
{
    /// <summary>
    /// Reads the id but drops the value, so no player is looked up.
    /// </summary>
    public override void Run(Call call) => call.Parameters.Text(CombatLogWire.UserId);
}
