namespace Gorvash.Server;

/// <summary>Ends a command with an error code and undoes all it did. The reason goes to the log, so it quotes nothing that a client sent.</summary>
sealed class Refusal(int code, string reason) : Exception(reason)
{
    public int Code => code;

    public static Refusal BadParameter(string name, string expected) => new(ErrorCodes.BadParameters, $"\"{name}\" should be {expected}");
}
