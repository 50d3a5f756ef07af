namespace Gorvash.Server;

/// Shows that address and secret are right.
sealed class Echo() : OpenCommand("echo")
{
    public override object Run(Call call) => new { message = call.Parameters.OptionalText("voice", longest: 4096) };
}
