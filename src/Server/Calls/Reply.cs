namespace Gorvash.Server;

/// The three shapes of an answer.
static class Reply
{
    public static readonly string Fault = Text(ErrorCodes.ResultFatalError, ErrorCodes.UnexpectedException);

    public static string Refused(int code) => Text(ErrorCodes.ResultCallError, code);

    /// The members of the object become the reply's own.
    public static string Ok(object? members) => Text(ErrorCodes.ResultOK, ErrorCodes.None, members is null ? "{}" : Json.Write(members));

    static string Text(int result, int code, string members = "{}") =>
        $"{{\"result\":{result},\"errorCode\":{code}{(members == "{}" ? "" : ",")}{members.AsSpan(1)}";
}
