namespace Gorvash.Server;

/// <summary>
/// A command that clients can call under its path. Every class that derives from this is found by reflection. A command does its work or
/// throws a <see cref="Refusal"/>. What it changes in players' records is saved automatically.
/// </summary>
abstract class Command(string path)
{
    public string Path { get; } = path.TrimStart('/');

    /// <summary>
    /// True if the changes must be on the disk before the reply, so that no power cut can undo them. All other calls wait meanwhile. The
    /// changes of other commands reach the disk within about two seconds.
    /// </summary>
    public virtual bool WaitsForDisk => false;

    /// <summary>True if the referee must catch up with the player's match before the command runs.</summary>
    public virtual bool AsksReferee => false;

    /// <summary>How often one address may call the command in a minute. This machine's own address has no limit.</summary>
    public virtual int? MostInAMinute => null;
}

/// <summary>Needs no session. Its replies are not kept, so running it twice must do no harm.</summary>
abstract class OpenCommand(string path) : Command(path)
{
    public abstract void Run(Call call);
}

/// <summary>
/// A command for the player whose session came with the call. It runs after that player's <see cref="Upkeep"/>, and only once per call id.
/// Its reply includes all of the player's records that have changed.
/// </summary>
abstract class PlayerCommand(string path) : Command(path)
{
    /// <summary>True if the command changes nothing itself. A retry then gets a fresh reply, unless the upkeep had changes.</summary>
    public virtual bool OnlyReads => false;

    public abstract void Run(Call call, Player player);
}

/// <summary>Returns the text that was sent. With it, a client checks that it has the right address and secret.</summary>
sealed class Echo() : OpenCommand(Wire.Echo.Path)
{
    public override void Run(Call call) => call.Reply[Wire.Echo.Message] = call.Parameters.OptionalText(Wire.Echo.Voice, longest: 4096);
}
