namespace Gorvash.Server;

/// Marks a command of the template shell. Without <see cref="ServerOptions.Shell"/> the server has never heard of it.
interface IShellCommand;

abstract class ShellCommand(string path) : PlayerCommand(path), IShellCommand;
