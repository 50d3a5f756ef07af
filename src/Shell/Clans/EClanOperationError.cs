using System.Text.RegularExpressions;

namespace Gorvash.Workshop.Shell;

/// A failed call's code is passed on as it is, so there can be other values too.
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

static class ClanErrors
{
    /// "NAME_ALREADY_IN_USE"
    public static string FromErrorToString(this EClanOperationError error) => error switch
    {
        EClanOperationError.ServerUnknownError => "SERVER_UNKOWN_ERROR",
        _ when Enum.IsDefined(error) => Regex.Replace(error.ToString(), @"\B[A-Z]", "_$0").ToUpperInvariant(),
        _ => "UNKNOWN_ERROR",
    };
}
