namespace Gorvash.Server;

/// <summary>
/// Thrown to end a command with an error code and to undo its changes. The reason is written to the log, so it must not quote
/// anything that a client sent.
/// </summary>
sealed class Refusal(int code, string reason) : Exception(reason)
{
    public int Code => code;

    public static Refusal BadParameter(string name, string expected) => new(ErrorCodes.BadParameters, $"\"{name}\" should be {expected}");
}
