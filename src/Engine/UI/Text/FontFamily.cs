using System.Collections.Concurrent;
using SkiaSharp;

namespace Gorvash.Engine.UI;

/// <summary>
/// Fonts by name, in order of preference. Each letter comes from the first installed one that has it.
/// If none of them has it, any other installed font that does is used.
/// </summary>
public sealed class FontFamily(params string[] names)
{
    readonly ConcurrentDictionary<int, Typeface[]> _installed = new();
    readonly ConcurrentDictionary<(int Letter, int Weight), Typeface> _byLetter = new();

    /// <summary>
    /// Average width of a letter in the first font, in ems.
    /// Screens are laid out for this width, so wider fonts that are used instead are narrowed to it.
    /// </summary>
    public float LetterWidth { get; init; } = float.PositiveInfinity;

    internal Typeface Main(int weight) => Installed(weight)[0];

    internal Typeface For(int letter, int weight) =>
        _byLetter.GetOrAdd((letter, weight), static (key, family) => family.Search(key.Letter, key.Weight), this);

    Typeface[] Installed(int weight) => _installed.GetOrAdd(weight, static (key, family) => family.Load(key), this);

    Typeface[] Load(int weight)
    {
        var present = names.Intersect(SKFontManager.Default.FontFamilies, StringComparer.OrdinalIgnoreCase).ToArray();
        if (present.Length > 0) return [.. present.Select(name => Load(name, weight))];

        Log.Warn($"None of the fonts {string.Join(", ", names)} is installed; the system's own stands in. Install the first of them.");
        return [Load(null, weight)];
    }

    Typeface Load(string? name, int weight) =>
        Typeface.Of(SKTypeface.FromFamilyName(name, Upright(weight)), name == names[0] ? float.PositiveInfinity : LetterWidth);

    Typeface Search(int letter, int weight)
    {
        if (Array.Find(Installed(weight), face => face.Has(letter)) is { } listed) return listed;
        return SKFontManager.Default.MatchCharacter(null, Upright(weight), null, letter) is { } other ? Typeface.Of(other) : Main(weight);
    }

    static SKFontStyle Upright(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
}
