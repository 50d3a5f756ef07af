namespace Gorvash.Server;

/// One thing that a client can ask for. Every class that derives from this is found and served under its path.
/// It returns an object whose members go into the reply, or throws a <see cref="Refusal"/>. Players that it changed are saved for it.
abstract class Command(string path)
{
    public string Path => path;

    /// For what not even a power cut in the next two seconds may undo. Every other call waits meanwhile.
    public virtual bool WaitsForDisk => false;

    public static IEnumerable<Command> All() => typeof(Command).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Command)) && !type.IsAbstract)
        .Select(type => (Command)Activator.CreateInstance(type)!);
}

/// Needs no session. Its replies are not kept, so running it twice must do no harm.
abstract class OpenCommand(string path) : Command(path)
{
    public abstract object? Run(Call call);
}

/// Runs for the player whose session came with the call, and once per call id.
abstract class PlayerCommand(string path) : Command(path)
{
    /// Such a command's reply is not worth keeping: a repeat gets a fresh one.
    public virtual bool OnlyReads => false;

    public abstract object? Run(Call call, Player player);
}
