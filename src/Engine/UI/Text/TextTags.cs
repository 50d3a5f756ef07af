namespace Gorvash.Engine.UI;

/// <summary>
/// Looks up the names in sprite and style tags in content/texts/tags.json.
/// A sprite that isn't listed there is the picture of that name.
/// </summary>
sealed class TextTags(ContentFiles files, SpriteBook pictures)
{
    public const string File = "texts/tags.json";

    public Dictionary<string, Entry> Entries { get; } = ContentFiles.ReadEntries<Entry>(files.PathOf(File));

    public Sprite SpriteOf(string name) => pictures.Get(Entries.GetValueOrDefault(name)?.Picture ?? name);

    /// <summary>Returns null for a style that isn't listed. Its text then looks like the rest.</summary>
    public Colour? ColourOf(string name) => Colour.TryParse(Entries.GetValueOrDefault(name)?.Colour, out var colour) ? colour : null;

    public sealed record Entry(string? Picture, string? Colour);
}
