using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

/// The three shapes of an answer.
static class Reply
{
    public static readonly string Fault = Text(ErrorCodes.ResultFatalError, ErrorCodes.UnexpectedException);

    public static string Refused(int code) => Text(ErrorCodes.ResultCallError, code);

    /// The members of the object become the reply's own.
    public static string Ok(object? members) => Text(ErrorCodes.ResultOK, ErrorCodes.None, members is null ? "{}" : Json.Write(members));

    /// Other calls may have gone through since a reply was first sent, and its old balances would be poured over the new ones.
    public static string Updated(string reply, Account account)
    {
        var members = Json.Read<JObject>(reply);
        if (!members.ContainsKey("player")) return reply;

        members["player"] = Json.Tree(account);
        return Json.Write(members);
    }

    static string Text(int result, int code, string members = "{}") =>
        $"{{\"result\":{result},\"errorCode\":{code}{(members == "{}" ? "" : ",")}{members.AsSpan(1)}";
}
