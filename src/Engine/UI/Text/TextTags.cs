namespace Gorvash.Engine.UI;

/// <summary>
/// Looks up the names in sprite and style tags in content/texts/tags.json.
/// A sprite that isn't listed there is the picture of that name.
/// </summary>
sealed class TextTags(ContentFiles files, SpriteBook pictures)
{
    readonly Dictionary<string, Entry> _entries = ContentFiles.ReadEntries<Entry>(files.PathOf("texts/tags.json"));

    public Sprite SpriteOf(string name) => pictures.Get(_entries.GetValueOrDefault(name)?.Picture ?? name);

    /// <summary>Returns null for a style that isn't listed. Its text then looks like the rest.</summary>
    public Colour? ColourOf(string name) => Colour.TryParse(_entries.GetValueOrDefault(name)?.Colour, out var colour) ? colour : null;

    sealed record Entry(string? Picture, string? Colour);
}
