using System.Text.RegularExpressions;
using Gorvash.Shell;

namespace Gorvash.Shelf;

static class ClanErrors
{
    /// <summary>Returns the error's name in capitals, as in "NAME_ALREADY_IN_USE".</summary>
    public static string FromErrorToString(this EClanOperationError error) => error switch
    {
        EClanOperationError.ServerUnknownError => "SERVER_UNKOWN_ERROR",
        _ when Enum.IsDefined(error) => Regex.Replace(error.ToString(), @"\B[A-Z]", "_$0").ToUpperInvariant(),
        _ => "UNKNOWN_ERROR",
    };
}
