/*
 * Answers from the client's own data what the player is, has and may do in clans.
 * `RefreshWarehouses` turns the records from replies into `Clan` objects, and the questions look
 * these up by id. A cache beside the warehouse notes how recent and how complete each stamped clan
 * is. The operations use both: they ask the questions before a call, and refresh and stamp after
 * it.
 */
namespace Gorvash.Shell;

/// <summary>What the client knows of clans, and what the player may do about them.</summary>
sealed partial class ClanSystem(
    UserModel user,
    UserController userController,
    ShellDynamicModel records,
    IGameStaticModel staticModel,
    IWarehouse<Clan> clans,
    IWarehouse<Character> characters,
    GameSettings settings,
    ServerTimeController time,
    CallFactory callFactory,
    IMessageBus bus,
    IAnalyticsProvider analytics)
{
    const int SecondsAnHour = 3600;

    readonly ExpirablePartialUniqueList<Clan> _cachedClanInfo = new(time, settings.CLANS_CACHE_EXPIRATION_TIME);

    public Clan? OwnClan => IsMember() ? clans.Find(user.ClanId) : null;

    /// <summary>
    /// Falls back to an empty configuration, so callers needn't test for null.
    /// </summary>
    public ConfigurationStaticModel Rules => staticModel.GetConfiguration() ?? new();

    /// <summary>
    /// True without looking at the player's resources if the rules name none, in line with what
    /// `CreateClan` charges.
    /// </summary>
    bool HasEnoughResources => Rules.clan_creation_resource is not { Length: > 0 } resource
        || userController.GetResourceAmount(resource) >= Rules.clan_creation_resource_amount;

    /// <summary>
    /// A character that isn't known counts as level 0.
    /// </summary>
    bool HasEnoughLevel => (characters.Find($"{GameDynamicModel.MainPlayer}-{user.Id}")?.Level ?? 0) >= Rules.clan_creation_min_level;

    public void RefreshWarehouses()
    {
        // A known clan keeps its `Clan` object, to which the cache's entries refer.
        foreach (var (id, record) in records.Clans)
            if (clans.Find(id) is null) clans.Register(id, new Clan(record));
        clans.ResolvePending();
    }

    /// <summary>
    /// Needs both sides to agree: the player's record names a clan, and that clan lists the player.
    /// An unknown clan counts as no membership.
    /// </summary>
    public bool IsMember() => user.ClanId is { Length: > 0 } id and not ClanDynamicModel.None && IsMember(user.Id, id);

    public bool IsMember(string memberId, string clanId) => clans.Find(clanId)?.Members.Any(member => member.Id == memberId) == true;

    public bool IsLeader() => OwnClan?.Leader?.Id == user.Id;

    /// <summary>
    /// `IsMember` is false for an unknown clan, so the second lookup finds one.
    /// </summary>
    public bool IsLeader(string memberId, string clanId) => IsMember(memberId, clanId) && clans.Find(clanId)!.LeaderId == memberId;

    public bool CanKickPlayers() => IsLeader();

    public bool CanJoin() => !IsMember() && CalculateRemainigTimeToJoin() < 1;

    public bool CanCreate() => !IsMember() && HasEnoughResources && HasEnoughLevel;

    /// <summary>Returns how many seconds the player must wait before joining a clan. Below 1, the player may join.</summary>
    public int CalculateRemainigTimeToJoin()
    {
        var leaveEnd = user.ClanLeaveDate + Rules.clan_join_min_hours * SecondsAnHour;
        var expelLeft = user.ClanExpelDate + Rules.clan_expel_min_hours * SecondsAnHour - time.Time;
        var leaveLeft = leaveEnd - time.Time;
        // The longer wait counts. Take waits of 1 hour after leaving and 2 after expulsion, a
        // player who left at 10000 and has 0 as the date of expulsion. At 12000, 1600 seconds are
        // left of the first and -4800 of the second, which gives 1600. Once both are over the
        // result can be negative, so compare it with 1 and not with 0.
        return (leaveEnd <= 0 && expelLeft <= 0) || leaveLeft == expelLeft ? 0 : Math.Max(leaveLeft, expelLeft);
    }

    /// <summary>
    /// Being recent isn't enough, since a search stamps a clan too but leaves it partial.
    /// </summary>
    bool HasFreshDetails(Clan clan) =>
        _cachedClanInfo.Contains(clan) && !_cachedClanInfo.IsExpired(clan) && _cachedClanInfo.IsComplete(clan);

    /// <summary>
    /// Marks a clan as updated by the server, completely or only with what a search shows. Returns null if it is unknown.
    /// </summary>
    Clan? Stamp(string? id, bool isComplete = true)
    {
        if (clans.Find(id) is not { } clan) return null;

        if (!_cachedClanInfo.Contains(clan)) _cachedClanInfo.Add(clan);
        _cachedClanInfo.SetAsUpdated(clan);
        // The latest reply decides: a search that finds a clan with complete details makes it
        // partial again, and `GetClan` will then ask the server.
        if (isComplete) _cachedClanInfo.SetAsComplete(clan);
        else _cachedClanInfo.SetAsPartial(clan);
        return clan;
    }
}
