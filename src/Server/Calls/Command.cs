namespace Gorvash.Server;

/// <summary>
/// One thing that a client can ask for. Every class that derives from this is found and served under its path.
/// It does its work or throws a <see cref="Refusal"/>. What it changed of any player is saved for it, and the caller is told of theirs.
/// </summary>
abstract class Command(string path)
{
    public string Path { get; } = path.TrimStart('/');

    /// <summary>For what not even a power cut in the next two seconds may undo. Every other call waits meanwhile.</summary>
    public virtual bool WaitsForDisk => false;

    /// <summary>It needs to know how far the player's match is. The referee plays on to there before the command runs.</summary>
    public virtual bool AsksReferee => false;

    /// <summary>How often one address may call it in a minute. This machine's own address has no limit.</summary>
    public virtual int? MostInAMinute => null;
}

/// <summary>Needs no session. Its replies are not kept, so running it twice must do no harm.</summary>
abstract class OpenCommand(string path) : Command(path)
{
    public abstract void Run(Call call);
}

/// <summary>Runs for the player whose session came with the call, after their <see cref="Upkeep"/>, and once per call id.</summary>
abstract class PlayerCommand(string path) : Command(path)
{
    /// <summary>Such a command's reply is not worth keeping: a repeat gets a fresh one.</summary>
    public virtual bool OnlyReads => false;

    public abstract void Run(Call call, Player player);
}

/// <summary>Shows that address and secret are right.</summary>
sealed class Echo() : OpenCommand(Wire.Echo.Path)
{
    public override void Run(Call call) => call.Reply[Wire.Echo.Message] = call.Parameters.OptionalText(Wire.Echo.Voice, longest: 4096);
}
