namespace Gorvash.Server;

/// Shows that address and secret are right.
sealed class Echo() : OpenCommand(Wire.Echo.Path)
{
    public override void Run(Call call) => call.Reply[Wire.Echo.Message] = call.Parameters.OptionalText(Wire.Echo.Voice, longest: 4096);
}
