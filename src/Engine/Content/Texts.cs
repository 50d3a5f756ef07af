using System.Globalization;
using System.Text.RegularExpressions;

namespace Gorvash.Engine;

/// <summary>
/// The texts that the player reads, by key. A table has the entries of the files texts/&lt;language>/&lt;TABLE>.json and
/// &lt;TABLE>.&lt;anything>.json, and the entries under its name in the files of the subfolders there.
/// In a text, `&lt;key=W>` is replaced by the letter that the player's keyboard has in the place of the W.
/// </summary>
public sealed class Texts
{
    public const string HomeLanguage = "en";

    readonly Dictionary<string, TextTable> _tables = new(StringComparer.OrdinalIgnoreCase);
    readonly TextTable _all;
    readonly ContentFiles _files;
    readonly Keyboard _keyboard;
    bool _hasTexts;

    public Texts(ContentFiles files, string language = HomeLanguage, Keyboard? keyboard = null)
    {
        _files = files;
        _keyboard = keyboard ?? new();
        _all = new("any table", _keyboard);
        SwitchTo(language);
    }

    public string Language { get; private set; } = HomeLanguage;

    /// <summary>The languages that have a folder of texts.</summary>
    public IReadOnlyList<string> Languages =>
        [.. Directory.GetDirectories(_files.PathOf("texts")).Select(Path.GetFileName).OfType<string>().Order(StringComparer.Ordinal)];

    /// <summary>Loads a language. Texts that it lacks stay in the home language. Returns false if there are no texts at all.</summary>
    public bool SwitchTo(string language)
    {
        // The boot asks for the player's language, which is usually loaded already.
        if (_hasTexts && language == Language) return true;

        Language = language;
        var languages = new[] { HomeLanguage, language }.Distinct().ToList();
        foreach (var (_, table, texts) in languages.SelectMany(name => Read(_files, name))) Add(table, texts);
        return _hasTexts = languages.Exists(name => Directory.Exists(_files.PathOf(FolderOf(name))));
    }

    /// <summary>Reads the texts of a language. A file can have several tables, and a table several files.</summary>
    internal static IEnumerable<(string File, string Table, Dictionary<string, string> Texts)> Read(ContentFiles files, string language)
    {
        foreach (var file in files.In(FolderOf(language), "*.json"))
            yield return (file, Path.GetFileName(file).Split('.')[0], ContentFiles.ReadEntries<string>(file));
        foreach (var file in files.Below(FolderOf(language), "*.json"))
            foreach (var (table, texts) in ContentFiles.ReadTables<string>(file)) yield return (file, table, texts);
    }

    public TextTable In(string table) =>
        _tables.TryGetValue(table, out var known) ? known : _tables[table] = new TextTable($"table {table}", _keyboard);

    /// <summary>The keys of all tables.</summary>
    public IReadOnlyCollection<string> Keys => _all.Keys;

    public bool Has(string key) => _all.Has(key);

    /// <summary>Returns a text by its key, whichever table has it.</summary>
    public string Get(string key, params ReadOnlySpan<object?> arguments) => _all.Get(key, arguments);

    static string FolderOf(string language) => $"texts/{language}";

    void Add(string table, Dictionary<string, string> texts)
    {
        foreach (var (key, text) in texts)
        {
            In(table).Set(key, text);
            _all.Set(key, text);
        }
    }
}

public sealed partial class TextTable(string description, Keyboard keyboard)
{
    readonly Dictionary<string, string> _texts = [];
    readonly HashSet<string> _reported = [];

    public IReadOnlyCollection<string> Keys => _texts.Keys;

    public bool Has(string key) => _texts.ContainsKey(key);

    /// <summary>Returns a text with the arguments in the places {0}, {1}… If it is missing, logs that once and returns the key.</summary>
    public string Get(string key, params ReadOnlySpan<object?> arguments)
    {
        if (!_texts.TryGetValue(key, out var text))
        {
            if (_reported.Add(key)) Log.Warn($"There is no text '{key}' in {description}. Add it under content/texts.");
            return key;
        }

        if (text.Contains("<key=")) text = KeyTag().Replace(text, tag => $"{keyboard.LetterOf((Key)tag.Groups[1].Value[0])}");
        try
        {
            return arguments.IsEmpty ? text : string.Format(CultureInfo.InvariantCulture, text, arguments);
        }
        catch (FormatException)
        {
            if (_reported.Add(key)) Log.Warn($"The text '{key}' does not fit its {arguments.Length} arguments. Check its braces.");
            return text;
        }
    }

    internal void Set(string key, string text) => _texts[key] = text;

    [GeneratedRegex("<key=([A-Z])>")]
    internal static partial Regex KeyTag();
}
