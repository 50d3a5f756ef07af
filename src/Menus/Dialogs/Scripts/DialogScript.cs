/*
 * Turns a script's text into commands and mistakes, all within the constructor. `ProcessLines`
 * takes each line that counts, creates a command by the line's first character and lets it parse
 * the rest. The speech and character commands share one model, so the order of the lines matters
 * even while parsing. Check `CanRun` before running `Commands`, because a line with a fatal
 * mistake is missing from that list.
 */
using System.Reflection;

namespace Gorvash.Menus;

/// <summary>A script's text, read into commands; content/dialogs/README.md describes the form.</summary>
sealed class DialogScript
{
    public const string Folder = "dialogs", Extension = ".txt";

    /// <summary>
    /// Ids are looked up in capitals, so an attribute's id must be in capitals to be found. Two
    /// types with the same id would make `ToDictionary` throw.
    /// </summary>
    static readonly Dictionary<string, Type> Kinds = (
        from type in typeof(DialogScript).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(DialogCommandBase))
        let mark = type.GetCustomAttribute<DialogCommandAttribute>()
        where mark is not null
        select KeyValuePair.Create(mark.Id, type)).ToDictionary();

    readonly CommonCommandModel _model = new();

    public DialogScript(string text)
    {
        // Numbered before blank lines and comments are skipped, so that numbers match the file. A
        // comment needs its `#` in the first column.
        foreach (var (index, line) in text.Replace("\r", "").Split('\n').Index())
            if (!string.IsNullOrWhiteSpace(line) && line[0] != '#') ProcessLines(line, index + 1);
    }

    public List<DialogCommandBase> Commands { get; } = [];

    public List<Mistake> Mistakes { get; } = [];

    public bool CanRun => !Mistakes.Exists(mistake => mistake.IsFatal);

    /// <summary>Returns the path of a script's file within the content folder.</summary>
    public static string FileOf(string name) => $"{Folder}/{name}{Extension}";

    void ProcessLines(string text, int number)
    {
        var line = new ScriptLine(text);
        // `[DIZ RIGHT]` gives '[' and "DIZ" here, because `ScriptLine` strips the brackets. Only
        // an unknown id in braces gives null.
        if (CreateExtraCommand(text[0], line[0]) is not { } command)
        {
            var hint = Spelling.Hint(line[0], Kinds.Keys);
            Mistakes.Add(new(number, $"Not recognized command on dialog. Command {text}{hint}", IsFatal: true));
            return;
        }

        try
        {
            // Parsing comes first, so that a command that throws is not added, and `Slips` is full
            // when it is read.
            command.Parse(line);
            command.Line = number;
            Commands.Add(command);
            Mistakes.AddRange(line.Slips.Select(slip => new Mistake(number, slip, IsFatal: false)));
        }
        catch (FormatException error)
        {
            Mistakes.Add(new(number, $"{text} can't be read. {error.Message}", IsFatal: true));
        }
    }

    DialogCommandBase? CreateExtraCommand(char first, string id) => (DialogCommandBase?)(first switch
    {
        '[' => Activator.CreateInstance(typeof(DialogCommandCharacter), _model),
        '{' => Kinds.TryGetValue(id.ToUpperInvariant(), out var kind) ? Activator.CreateInstance(kind) : null,
        _ => Activator.CreateInstance(typeof(DialogCommandSay), _model),
    });

    internal sealed record Mistake(int Line, string Message, bool IsFatal);
}
