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
        var folders = new[] { HomeLanguage, language }.Distinct().Select(name => $"texts/{name}").ToList();
        foreach (var folder in folders)
        {
            foreach (var path in _files.In(folder, "*.json"))
                Add(Path.GetFileName(path).Split('.')[0], ContentFiles.ReadEntries<string>(path));
            foreach (var (table, texts) in _files.Below(folder, "*.json").SelectMany(ContentFiles.ReadTables<string>)) Add(table, texts);
        }
        return _hasTexts = folders.Exists(folder => Directory.Exists(_files.PathOf(folder)));
    }

    public TextTable In(string table) =>
        _tables.TryGetValue(table, out var known) ? known : _tables[table] = new TextTable($"table {table}", _keyboard);

    /// <summary>The keys of all tables.</summary>
    public IReadOnlyCollection<string> Keys => _all.Keys;

    public bool Has(string key) => _all.Has(key);

    /// <summary>Returns a text by its key, whichever table has it.</summary>
    public string Get(string key, params ReadOnlySpan<object?> arguments) => _all.Get(key, arguments);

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
    private static partial Regex KeyTag();
}
