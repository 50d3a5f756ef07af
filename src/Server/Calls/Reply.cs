using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// <summary>The reply to a call. The account and tables that a `PlayerCommand` has changed are included automatically.</summary>
sealed class Reply
{
    readonly JObject _members = new() { [Wire.Result] = ErrorCodes.ResultOK, [Wire.ErrorCode] = ErrorCodes.None };

    public object this[string key]
    {
        set => _members[key] = new JRaw(Json.Write(value));
    }

    /// <summary>The reply as JSON, with the names of the player's records but without their contents, which `Fill` adds.</summary>
    public string Outline => Json.Write(_members);

    /// <summary>The server itself has failed and changed nothing, so the same call may well go through in a moment.</summary>
    public static string Failed(int code) => Failure(ErrorCodes.ResultFatalError, code);

    public static string Refused(int code, int? time = null) => Failure(ErrorCodes.ResultCallError, code, time);

    /// <summary>Returns the reply with the current contents of all records that the outline names.</summary>
    public static string Fill(string outline, Call call, Player player)
    {
        // Parsing a long reply that names no records would take longer than it took to create it.
        if (!outline.Contains($"\"{Wire.Player}\":") && !outline.Contains($"\"{Wire.DynamicData}\":")) return outline;

        var members = (JObject)Json.Parse(outline);
        if (members.ContainsKey(Wire.Player)) members[Wire.Player] = new JRaw(Json.Write(player.Account));
        foreach (var table in members[Wire.DynamicData]?.Children<JProperty>() ?? [])
        {
            var shared = call.Repertoire.SharedTables.GetValueOrDefault(table.Name);
            table.Value = new JRaw(shared is null ? player.Data.TextOf(table.Name) : Json.Write(shared.Of(call, player)));
        }

        return Json.Write(members);
    }

    /// <summary>Sends the account even if it has not changed.</summary>
    public void IncludeAccount() => _members[Wire.Player] = true;

    /// <summary>Includes tables of "dynamicData" that are not sent by themselves: unchanged ones, and <see cref="SharedTable"/>s.</summary>
    public void Include(params IEnumerable<string> tables)
    {
        foreach (var table in tables) (_members[Wire.DynamicData] ??= new JObject())[table] = true;
    }

    static string Failure(int result, int code, int? time = null)
    {
        var members = new JObject { [Wire.Result] = result, [Wire.ErrorCode] = code };
        if (time is not null) members[Wire.SignIn.TimeReference] = time;
        return Json.Write(members);
    }
}
