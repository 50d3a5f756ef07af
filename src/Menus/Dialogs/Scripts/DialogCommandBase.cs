namespace Gorvash.Menus;

/// What answers the player while a command runs.
enum eLockType
{
    Lock,

    /// Only the tap that leads on to the next line.
    Background,

    /// As the command before has left it.
    None,
}

/// What a script can name, for the checker.
enum eScriptName { Text, Character, Target, Event, Picture, Sound, Effect }

/// The id by which a line in braces finds the command.
[AttributeUsage(AttributeTargets.Class)]
sealed class DialogCommandAttribute(string id) : Attribute
{
    public string Id => id;
}

/// One line of a script. It is found, not listed. Its services are injected after `Parse`.
abstract class DialogCommandBase
{
    /// In the script's file, from 1.
    public int Line { get; set; }

    public virtual eLockType BlockType => eLockType.Lock;

    public virtual IEnumerable<(eScriptName Kind, string Name)> Names => [];

    public virtual void Parse(ScriptLine line) { }

    public abstract IEnumerator<Wait> Process();

    /// Once, when the script ends or is stopped, whether this command has run or not.
    public virtual void OnFinish() { }
}
