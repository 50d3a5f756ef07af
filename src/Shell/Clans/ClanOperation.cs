using static Gorvash.Shell.EClanOperationError;

namespace Gorvash.Shell;

/// <summary>A failed call's code is passed on as it is, so there can be other values too.</summary>
enum EClanOperationError
{
    ServerUnknownError = -1,
    ServerException = 3,
    None = 1700,
    InvalidName,
    NameAlreadyInUse,
    NotEnoughLevel,
    NotEnoughResources,
    AlreadyInClan,
    ExitDelayNotExpired,
    NotInClan,
    NotEnoughPermissions,
    NoClanFound,
    MemberLimitReached,
}

/// <summary>
/// How one kind of operation is reported to analytics.
/// `Expected` errors are the player's own fault, and are reported with the severity `Milder`.
/// </summary>
sealed record ClanOperation(string Name, string Attempt, ESeverity Milder = ESeverity.Error, params EClanOperationError[] Expected)
{
    static readonly EClanOperationError[] EntryRules =
        [InvalidName, NameAlreadyInUse, NotEnoughLevel, NotEnoughResources, AlreadyInClan, ExitDelayNotExpired, NotEnoughPermissions];

    public static readonly ClanOperation Creation = new("CLAN_CREATION", "create clan", ESeverity.Debug, EntryRules);
    public static readonly ClanOperation Search = new("CLAN_FIND", "find clan");
    public static readonly ClanOperation Suggestions = new("CLAN_FIND_SUGGESTIONS", "find clan suggestions");
    public static readonly ClanOperation Info = new("CLAN_GET_INFO", "get info of a clan");
    public static readonly ClanOperation Joining = new("CLAN_JOIN", "join a clan", ESeverity.Warning, EntryRules);
    public static readonly ClanOperation Leaving = new("CLAN_LEAVE", "leave a clan");
    public static readonly ClanOperation Kick = new("CLAN_KICK_PLAYER", "kick player from a clan", ESeverity.Warning, NotEnoughPermissions);
    public static readonly ClanOperation Update = new("CLAN_UPDATE_DETAILS", "update clan details");

    public DesignEvent Success(params (string Key, string Value)[] parameters) =>
        new(Name, parameters is [] ? null : parameters.ToDictionary(), ["Clan", "Operations"]);

    public ErrorEvent Failure(EClanOperationError error) =>
        new($"{Name}_FAILED", Expected.Contains(error) ? Milder : ESeverity.Error, $"Failed to {Attempt} with error {error}");
}
