/*
 * Stores each clan as JSON in a row of the `clans` table, and builds the view of clans that is
 * shared with a player. Commands get a clan through `Find` or a stricter lookup, change the object
 * in memory, and write it back with `Save`, `Admit` or `Release`. Membership is held twice, in the
 * clan's `Members` and in the account's `ClanId` and `ClanName`, so both must change together.
 * `ClansTable` reads the clans anew for each view and fills in names, trophies and totals without
 * saving them.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>All clans. Members are kept by id; their names and trophies are looked up whenever a clan is shown.</summary>
readonly struct Clans(Call call)
{
    const int MostFound = 20, SecondsAnHour = 3600;

    /// <summary>
    /// Without a configuration entry, a new model with its default values is used, so callers need
    /// no null check.
    /// </summary>
    public ConfigurationStaticModel Rules => call.Content.Model.config.Find(ConfigurationStaticModel.Id) ?? new();

    /// <summary>
    /// Parses the row again on each call, so a change to the returned object is lost unless it is
    /// saved.
    /// </summary>
    public ClanDynamicModel? Find(string? id) =>
        call.Database.Text($"SELECT data FROM clans WHERE id = {id ?? ""}") is { } data ? Json.Read<ClanDynamicModel>(data) : null;

    public ClanDynamicModel Get(string id) => Find(id) ?? throw new Refusal(ErrorCodes.ClanDoesNotExists, "there is no such clan");

    public ClanDynamicModel Of(Server.Player player) =>
        Find(player.Account.ClanId) ?? throw new Refusal(ErrorCodes.ClanNotInClan, "the player is in no clan");

    /// <summary>
    /// `is var clan` matches in each case and only names the result. The comparison after it
    /// decides.
    /// </summary>
    public ClanDynamicModel LedBy(Server.Player player) => Of(player) is var clan && clan.LeaderId == player.Id
        ? clan
        : throw new Refusal(ErrorCodes.ClanNotEnoughtPermissions, "only the leader may do that");

    /// <summary>
    /// Compares upper-case keys, so "Moon" counts as taken once "MOON" exists.
    /// </summary>
    public bool IsNameTaken(string name) => call.Database.Number($"SELECT count(*) FROM clans WHERE name_key = {KeyOf(name)}") > 0;

    /// <summary>The newest first.</summary>
    public string[] Named(string part) =>
    [
        .. call.Database.Query(row => row.GetString(0),
            $"SELECT id FROM clans WHERE instr(name_key, {KeyOf(part)}) > 0 ORDER BY rowid DESC LIMIT {MostFound}"),
    ];

    public void CheckIsFree(Server.Player player)
    {
        if (Find(player.Account.ClanId) is not null) throw new Refusal(ErrorCodes.ClanUserAlreadyBelongsToAClan, "the player is in a clan");
    }

    /// <summary>
    /// Either wait is enough to hold the player back. If they left at 1000 and the rule is 2 hours,
    /// they must wait until 1000 + 7200 = 8200, and may join at 8200 itself.
    /// </summary>
    public bool MustWait(Account account) =>
        call.Now < account.ClanLeaveDate + Rules.clan_join_min_hours * SecondsAnHour
        || call.Now < account.ClanExpelDate + Rules.clan_expel_min_hours * SecondsAnHour;

    /// <summary>
    /// Checks neither room nor an earlier membership. Callers must do so first, or the player stays
    /// listed in their old clan too.
    /// </summary>
    public void Admit(Server.Player player, ClanDynamicModel clan)
    {
        clan.Members[player.Id] = new ClanMember { Id = player.Id };
        player.Account.ClanId = clan.Id;
        player.Account.ClanName = clan.Name;
        Save(clan);
    }

    /// <summary>Removes a member. The longest-standing member replaces a leader who leaves. Without members, the clan is deleted.</summary>
    public void Release(Server.Player player, ClanDynamicModel clan)
    {
        clan.Members.Remove(player.Id);
        player.Account.ClanId = ClanDynamicModel.None;
        player.Account.ClanName = "";
        // Must follow the removal, or the leaver could be chosen again. With nobody left the
        // leader becomes "", and the row is deleted below.
        if (clan.LeaderId == player.Id) clan.LeaderId = clan.Members.Keys.FirstOrDefault("");

        if (clan.Members.Count > 0) Save(clan);
        else call.Database.Execute($"DELETE FROM clans WHERE id = {clan.Id}");
    }

    /// <summary>
    /// For a known id only `data` is replaced. The row keeps its `rowid`, by which `Named` sorts,
    /// and its first `name_key`.
    /// </summary>
    public void Save(ClanDynamicModel clan) => call.Database.Execute($"""
        INSERT INTO clans VALUES ({clan.Id}, {KeyOf(clan.Name)}, {Json.Write(clan)})
        ON CONFLICT (id) DO UPDATE SET data = excluded.data
        """);

    static string KeyOf(string name) => name.ToUpperInvariant();
}

/// <summary>The player's own clan, and those that they last asked about.</summary>
sealed class ClansTable() : SharedTable(Wire.ShellTables.Clans)
{
    /// <summary>
    /// `Distinct` is needed because `ToDictionary` throws on a repeated key, and the own clan may
    /// be in view already. `OfType` drops the nulls of clans that no longer exist.
    /// </summary>
    public override object Of(Call call, Server.Player player) => player.Data.ShellNotes.ClansInView
        .Append(player.Account.ClanId)
        .Distinct()
        .Select(new Clans(call).Find)
        .OfType<ClanDynamicModel>()
        .ToDictionary(clan => clan.Id, clan => UpToDate(call, clan));

    static ClanDynamicModel UpToDate(Call call, ClanDynamicModel clan)
    {
        foreach (var member in clan.Members.Values)
        {
            var player = call.Players.Get(member.Id);
            member.Nick = player.Account.Nick;
            member.Elo = player.Account.Elo;
            member.Level = player.Data.MainCharacter.Level;
        }

        clan.MembersCount = clan.Members.Count;
        // Comes after the loop because it adds up the trophies just looked up: members with 1200
        // and 900 give 2100.
        clan.Score = clan.Members.Values.Sum(member => member.Elo);
        return clan;
    }
}
