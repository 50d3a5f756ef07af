using System.Globalization;
using System.Numerics;

namespace Gorvash.Menus;

/// <summary>
/// The words of a script's line, separated by single spaces. Word 0 is the command's id, or a text key.
/// Throws a `FormatException` for a missing word, and for an invalid bool or enum member. An invalid number counts as 0 and is noted in
/// `Slips`.
/// </summary>
sealed class ScriptLine(string line)
{
    readonly string[] _words = string.Concat(line.Split(line.StartsWith('[') ? ['[', ']'] : ['{', '}'])).Split(' ');

    /// <summary>Descriptions of the words that were invalid, and were ignored or taken as 0.</summary>
    public List<string> Slips { get; } = [];

    public IReadOnlyList<string> Words => _words;

    public string this[int index] => Optional(index) ?? throw new FormatException($"Word {index} is missing.");

    public string? Optional(int index) => _words.ElementAtOrDefault(index);

    public bool Is(int index, string keyword) => this[index].Equals(keyword, StringComparison.OrdinalIgnoreCase);

    /// <summary>Returns true for SHOW, false for HIDE, and null for anything else.</summary>
    public bool? Shows(int index)
    {
        if (Is(index, "SHOW") || Is(index, "HIDE")) return Is(index, "SHOW");
        Slips.Add($"'{this[index]}' is neither SHOW nor HIDE.");
        return null;
    }

    public bool Truth(int index) => bool.Parse(this[index]);

    public T Member<T>(int index) where T : struct, Enum => Enum.TryParse<T>(this[index], true, out var member) && Enum.IsDefined(member)
        ? member
        : throw new FormatException($"'{this[index]}' is no {typeof(T).Name}.{Spelling.Hint(this[index], Enum.GetNames<T>())}");

    public float Number(int index)
    {
        if (TryParseFloat(this[index], out var number)) return number;
        Slips.Add($"'{this[index]}' is no number.");
        return 0;
    }

    /// <summary>Parses a word like "(0,40)". Returns zero if it is invalid.</summary>
    public Vector2 ParseToVector2(int index) => GetVectorNumbers(this[index], 2) is [var x, var y] ? new(x, y) : default;

    /// <summary>Parses a word like "(0,40,0)". Returns zero if the word is invalid or missing.</summary>
    public Vector3 ParseToVector3(int index) =>
        Optional(index) is { } word && GetVectorNumbers(word, 3) is [var x, var y, var z] ? new(x, y, z) : default;

    static bool TryParseFloat(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    float[]? GetVectorNumbers(string word, int count)
    {
        var parts = string.Concat(word.Split('(', ')')).Split(',');
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
        {
            if (i < parts.Length && TryParseFloat(parts[i], out numbers[i])) continue;
            Slips.Add($"Invalid Vector{count} parse from field: {word}");
            return null;
        }
        return numbers;
    }
}
