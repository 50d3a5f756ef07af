using System.Globalization;

namespace Gorvash.Engine.UI;

/// Reads the tags of a text: b, i, color=#RRGGBB(AA), and size= in units, em or %. Anything else in angle brackets is text.
sealed class RichText
{
    readonly List<(char Tag, TextLook Before)> _open = [];

    public TextLook Look { get; private set; }

    public void Begin(TextLook plain)
    {
        Look = plain;
        _open.Clear();
    }

    /// If the text starts with a tag, applies it and returns its length; otherwise 0.
    public int ReadTag(ReadOnlySpan<char> text)
    {
        var end = text[0] == '<' ? text.IndexOf('>') : -1;
        if (end < 0) return 0;

        var tag = text[1..end];
        if (tag is "/b" or "/i" or "/color" or "/size") Close(tag[1]);
        else if (Opened(tag) is { } look)
        {
            _open.Add((tag[0], Look));
            Look = look;
        }
        else return 0;

        return end + 1;
    }

    TextLook? Opened(ReadOnlySpan<char> tag)
    {
        if (tag is "b") return Look with { Weight = Math.Min(900, Look.Weight + 300) };
        if (tag is "i") return Look with { Italic = true };
        if (tag.StartsWith("color=#") && Colour.TryParse(tag[7..], out var colour)) return Look with { Colour = colour };
        if (tag.StartsWith("size=") && ReadSize(tag[5..]) is { } size) return Look with { Size = size };
        return null;
    }

    void Close(char tag)
    {
        var index = _open.Count - 1;
        while (index >= 0 && _open[index].Tag != tag) index--;
        if (index < 0) return;

        var before = _open[index].Before;
        _open.RemoveAt(index);
        Look = tag switch
        {
            'b' => Look with { Weight = before.Weight },
            'i' => Look with { Italic = before.Italic },
            'c' => Look with { Colour = before.Colour },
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
