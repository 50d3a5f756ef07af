namespace Gorvash.Menus;

/// <summary>What answers the player while a command runs.</summary>
enum eLockType
{
    Lock,

    /// <summary>Only the tap that leads on to the next line.</summary>
    Background,

    /// <summary>As the command before has left it.</summary>
    None,
}

/// <summary>What a script can name, for the checker.</summary>
enum eScriptName { Text, Character, Target, Event, Picture, Sound, Effect }

/// <summary>The id by which a line in braces finds the command.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class DialogCommandAttribute(string id) : Attribute
{
    public string Id => id;
}

/// <summary>One line of a script. It is found, not listed. Its services are injected after `Parse`.</summary>
abstract class DialogCommandBase
{
    /// <summary>In the script's file, from 1.</summary>
    public int Line { get; set; }

    public virtual eLockType BlockType => eLockType.Lock;

    public virtual IEnumerable<(eScriptName Kind, string Name)> Names => [];

    public virtual void Parse(ScriptLine line) { }

    public abstract IEnumerator<Wait> Process();

    /// <summary>Once, when the script ends or is stopped, whether this command has run or not.</summary>
    public virtual void OnFinish() { }
}
