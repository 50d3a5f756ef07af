namespace Gorvash.Server;

/// One thing that a client can ask for. Every class that derives from this is found and served under its path.
/// It does its work or throws a <see cref="Refusal"/>. What it changed of any player is saved for it, and the caller is told of theirs.
abstract class Command(string path)
{
    public string Path { get; } = path.TrimStart('/');

    /// For what not even a power cut in the next two seconds may undo. Every other call waits meanwhile.
    public virtual bool WaitsForDisk => false;

    /// It needs to know how far the player's match is. The referee plays on to there before the command runs.
    public virtual bool AsksReferee => false;

    /// How often one address may call it in a minute. This machine's own address has no limit.
    public virtual int? MostInAMinute => null;
}

/// Needs no session. Its replies are not kept, so running it twice must do no harm.
abstract class OpenCommand(string path) : Command(path)
{
    public abstract void Run(Call call);
}

/// Runs for the player whose session came with the call, after their <see cref="Upkeep"/>, and once per call id.
abstract class PlayerCommand(string path) : Command(path)
{
    /// Such a command's reply is not worth keeping: a repeat gets a fresh one.
    public virtual bool OnlyReads => false;

    public abstract void Run(Call call, Player player);
}

/// Shows that address and secret are right.
sealed class Echo() : OpenCommand(Wire.Echo.Path)
{
    public override void Run(Call call) => call.Reply[Wire.Echo.Message] = call.Parameters.OptionalText(Wire.Echo.Voice, longest: 4096);
}
