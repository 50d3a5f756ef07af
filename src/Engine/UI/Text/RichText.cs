using System.Globalization;

namespace Gorvash.Engine.UI;

/// <summary>
/// Reads the tags of a text: b, i, color=#RRGGBB(AA), size= in units, em or %, and style="name" and sprite="name" (see `TextTags`).
/// Anything else in angle brackets is text.
/// </summary>
sealed class RichText
{
    public static readonly string[] TagNames = ["b", "i", "color", "size", "style", "sprite"];

    readonly List<(Tag Tag, TextLook Before)> _open = [];
    TextTags? _names;

    enum Tag { Bold, Italic, Colour, Size, Style }

    public TextLook Look { get; private set; }

    public void Begin(TextLook plain, TextTags? names)
    {
        Look = plain;
        _names = names;
        _open.Clear();
    }

    /// <summary>If the text starts with a tag, applies it and returns its length; otherwise 0.</summary>
    public int ReadTag(ReadOnlySpan<char> text, out Sprite? picture)
    {
        picture = null;
        var end = text[0] == '<' ? text.IndexOf('>') : -1;
        if (end < 0) return 0;

        var tag = text[1..end];
        if (tag.StartsWith("sprite=")) picture = _names?.SpriteOf(NameIn(tag));
        else if (Closed(tag) is { } closed) Close(closed);
        else if (Opened(tag) is var (opened, look))
        {
            _open.Add((opened, Look));
            Look = look;
        }
        else return 0;

        return end + 1;
    }

    /// <summary>Returns what follows the equals sign, with or without quotes, up to the next attribute.</summary>
    static string NameIn(ReadOnlySpan<char> tag)
    {
        var value = tag[(tag.IndexOf('=') + 1)..].TrimStart('"');
        var end = value.IndexOfAny('"', ' ');
        return new string(end < 0 ? value : value[..end]);
    }

    static Tag? Closed(ReadOnlySpan<char> tag) => tag switch
    {
        "/b" => Tag.Bold,
        "/i" => Tag.Italic,
        "/color" => Tag.Colour,
        "/size" => Tag.Size,
        "/style" => Tag.Style,
        _ => null,
    };

    (Tag, TextLook)? Opened(ReadOnlySpan<char> tag)
    {
        if (tag is "b") return (Tag.Bold, Look with { Weight = Math.Min(900, Look.Weight + 300) });
        if (tag is "i") return (Tag.Italic, Look with { Italic = true });
        if (tag.StartsWith("color=#") && Colour.TryParse(tag[7..], out var colour)) return (Tag.Colour, Look with { Colour = colour });
        if (tag.StartsWith("size=") && ReadSize(tag[5..]) is { } size) return (Tag.Size, Look with { Size = size });
        if (tag.StartsWith("style=")) return (Tag.Style, Look with { Colour = _names?.ColourOf(NameIn(tag)) ?? Look.Colour });
        return null;
    }

    void Close(Tag tag)
    {
        var index = _open.Count - 1;
        while (index >= 0 && _open[index].Tag != tag) index--;
        if (index < 0) return;

        var before = _open[index].Before;
        _open.RemoveAt(index);
        Look = tag switch
        {
            Tag.Bold => Look with { Weight = before.Weight },
            Tag.Italic => Look with { Italic = before.Italic },
            Tag.Colour or Tag.Style => Look with { Colour = before.Colour },
            _ => Look with { Size = before.Size },
        };
    }

    float? ReadSize(ReadOnlySpan<char> text)
    {
        var (unit, suffix) = text.EndsWith("em") ? (Look.Size, 2) : text.EndsWith("%") ? (Look.Size / 100, 1) : (1, 0);
        if (!float.TryParse(text[..^suffix], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number)) return null;
        return number * unit is >= 1 and <= 400 ? number * unit : null;
    }
}
