namespace Gorvash.Menus;

/// <summary>What the player can press while a command runs.</summary>
enum eLockType
{
    Lock,

    /// <summary>Only the background of the popup, which leads to the next line.</summary>
    Background,

    /// <summary>The lock that the previous command has set stays.</summary>
    None,
}

/// <summary>The kinds of names in a script. The checker looks each name up among the existing ones of its kind.</summary>
enum eScriptName { Text, Character, Target, Event, Picture, Sound, Effect }

/// <summary>The first word of a script's line in braces, which selects the command.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class DialogCommandAttribute(string id) : Attribute
{
    public string Id => id;
}

/// <summary>One line of a script. Found by its `DialogCommand` attribute, not listed. Services are injected after `Parse`.</summary>
abstract class DialogCommandBase
{
    /// <summary>The line's number in the script's file, from 1.</summary>
    public int Line { get; set; }

    public virtual eLockType BlockType => eLockType.Lock;

    public virtual IEnumerable<(eScriptName Kind, string Name)> Names => [];

    public virtual void Parse(ScriptLine line) { }

    public abstract IEnumerator<Wait> Process();

    /// <summary>Called once, when the script ends or is stopped, even if this command never ran.</summary>
    public virtual void OnFinish() { }
}
