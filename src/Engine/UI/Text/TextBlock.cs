using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Gorvash.Engine.UI;

/// <summary>A text turned into glyphs and set in lines. Works without a window, and without allocating once its lists have grown.</summary>
sealed class TextBlock
{
    /// <summary>How much wider than its room a text may be and still fit, since measuring and setting can round differently.</summary>
    const float Slack = .01f;

    const char Unknown = '\uFFFD';

    /// <summary>Pairs of an opening and a closing bracket.</summary>
    const string Brackets = "()[]{}<>«»";

    readonly List<Glyph> _shaped = [], _set = [], _ellipsis = [];
    readonly RichText _tags = new();
    TextStyle _style = null!;

    /// <summary>The glyphs as `Set` has placed them, line by line and from left to right.</summary>
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(_set);

    public Vector2 Size { get; private set; }

    /// <summary>Whether a part of the text was replaced by an ellipsis.</summary>
    public bool IsCut { get; private set; }

    /// <summary>Number of letters in the text. Tags don't count, a picture counts as one.</summary>
    public int LetterCount { get; private set; }

    /// <summary>Whether whole lines run from right to left. Otherwise only the words in such a script do.</summary>
    public bool IsRightToLeft { get; private set; }

    /// <summary>The size of a picture in a line of text. It is a little higher than the capitals.</summary>
    public static Vector2 SizeOf(Sprite picture, TextLook look) => picture.Size * (look.Size * 1.15f / picture.Size.Y);

    public void Shape(ReadOnlySpan<char> text, TextStyle style, bool rich, TextTags? names = null, bool findsDirection = false)
    {
        _style = style;
        LetterCount = 0;
        _shaped.Clear();
        _tags.Begin(new TextLook(style.Size, style.Weight), names);

        for (var start = 0; start < text.Length;)
        {
            Sprite? picture = null;
            var tag = rich ? _tags.ReadTag(text[start..], out picture) : 0;
            if (picture is not null) AddPicture(picture, start);
            start += tag > 0 ? tag : ShapeRun(text, start);
        }

        IsRightToLeft = findsDirection && _shaped.Find(static glyph => char.IsLetter(glyph.Letter)).RightToLeft;

        // An outline narrows the gaps between words, so they are widened a little.
        foreach (ref var glyph in CollectionsMarshal.AsSpan(_shaped))
        {
            if (glyph.Letter == ' ') glyph.Advance += style.Outline / 2;
            glyph.Advance = char.IsControl(glyph.Letter) ? 0 : glyph.Advance + style.Spacing;
        }
    }

    /// <summary>Sets the text in as many lines as fit into the room, but at least one. `align` is 0 for left and 1 for right.</summary>
    public void Set(Vector2 room, bool wraps, float align)
    {
        _set.Clear();
        IsCut = false;
        var glyphs = CollectionsMarshal.AsSpan(_shaped);
        var size = Vector2.Zero;
        while (true)
        {
            var (length, next) = FirstLine(glyphs, wraps ? room.X : float.PositiveInfinity);
            var line = glyphs[..length];
            glyphs = glyphs[next..];

            var largest = line.IsEmpty ? _style.Size : 0;
            foreach (ref var glyph in line) largest = MathF.Max(largest, glyph.Look.Size);
            var height = largest * _style.LineHeight;
            var isLast = glyphs.IsEmpty || size.Y + height + _style.Size * _style.LineHeight > room.Y + Slack;

            // Capitals are centred in their line, so a text centred in a rectangle looks centred.
            var baseline = -size.Y - (height + largest * _style.Font.Main(_style.Weight).CapHeight) / 2;
            var width = SetLine(line, room.X, align, baseline, moreIsLost: isLast && !glyphs.IsEmpty);
            size = new Vector2(MathF.Max(size.X, width), size.Y + height);
            if (isLast) break;
        }

        Size = size;
        if (IsRightToLeft && align == 0) AlignRight(size.X);
    }

    /// <summary>Returns the distance from the left to a caret before the character. The text must have one line and direction.</summary>
    public float OffsetOf(int index)
    {
        var width = 0f;
        foreach (var glyph in _shaped)
            if (IsRightToLeft ? glyph.Index >= index : glyph.Index < index) width += glyph.Advance;
        return width;
    }

    /// <summary>Shapes the text from `start` on, while font, look and direction stay the same. Returns the length of that part.</summary>
    int ShapeRun(ReadOnlySpan<char> text, int start)
    {
        var look = _tags.Look;
        var end = start;
        var run = default(Glyph);
        while (end < text.Length && (end == start || text[end] != '<'))
        {
            Rune.DecodeFromUtf16(text[end..], out var letter, out var length);
            var face = Rune.IsControl(letter) ? _style.Font.Main(look.Weight) : _style.Font.For(letter.Value, look.Weight);
            var rightToLeft = letter.Value is >= 0x590 and <= 0x8FF or >= 0xFB1D and <= 0xFDFF or >= 0xFE70 and <= 0xFEFC;
            if (end == start) run = new Glyph(face, look, start, rightToLeft);
            else if (face != run.Face || rightToLeft != run.RightToLeft) break;
            end += length;
        }

        var first = _shaped.Count;
        run.Face.Shape(text[start..end], run with { Ordinal = LetterCount }, _shaped);
        MarkMissing(CollectionsMarshal.AsSpan(_shaped)[first..]);
        LetterCount += end - start;
        return end - start;
    }

    /// <summary>Replaces letters that no font has with U+FFFD. A font's own sign for them can look like a real letter.</summary>
    void MarkMissing(Span<Glyph> glyphs)
    {
        foreach (ref var glyph in glyphs)
        {
            if (glyph.Id != 0 || char.IsControl(glyph.Letter)) continue;
            var face = _style.Font.For(Unknown, glyph.Look.Weight);
            glyph = glyph with { Face = face, Id = face.IdOf(Unknown), Advance = face.AdvanceOf(Unknown) * glyph.Look.Size };
        }
    }

    void AddPicture(Sprite picture, int index)
    {
        var look = _tags.Look;
        _shaped.Add(new Glyph(_style.Font.Main(look.Weight), look, index, RightToLeft: false)
        {
            Letter = '\uFFFC',
            Ordinal = LetterCount++,
            Picture = picture,
            Advance = SizeOf(picture, look).X + _style.Outline / 2,
        });
    }

    /// <summary>
    /// Returns how many glyphs make the first line, and where the next one begins.
    /// A word is only broken if it is too long for a line of its own.
    /// </summary>
    (int Length, int Next) FirstLine(ReadOnlySpan<Glyph> glyphs, float room)
    {
        var (width, lastBreak) = (-_style.Spacing, (Length: 0, Next: 0));
        for (var i = 0; i < glyphs.Length; i++)
        {
            var letter = glyphs[i].Letter;
            if (letter == '\n') return (i, i + 1);

            width += glyphs[i].Advance;
            if (letter == ' ') lastBreak = (i, i + 1);
            else if (width > room + Slack && i > 0) return lastBreak.Length > 0 ? lastBreak : (i, i);
            else if (letter is '-' or >= '\u2E80' and <= '\u9FFF') lastBreak = (i + 1, i + 1);
        }

        return (glyphs.Length, glyphs.Length);
    }

    float SetLine(ReadOnlySpan<Glyph> line, float room, float align, float baseline, bool moreIsLost)
    {
        var first = _set.Count;
        var width = WidthOf(line);
        if (!line.IsEmpty && (moreIsLost || width > room + Slack))
        {
            IsCut = true;
            _ellipsis.Clear();
            var like = line[^1] with { Face = _style.Font.For('…', line[^1].Look.Weight), RightToLeft = false, Picture = null };
            like.Face.Shape("…", like, _ellipsis);
            for (width += _ellipsis[0].Advance + _style.Spacing; !line.IsEmpty && width > room + Slack; line = line[..^1])
                width -= line[^1].Advance;
            _set.AddRange(line);
            _set.Add(_ellipsis[0]);
        }
        else _set.AddRange(line);

        var glyphs = CollectionsMarshal.AsSpan(_set)[first..];
        if (IsRightToLeft) Turn(glyphs);
        TurnRunsAgainst(glyphs, IsRightToLeft);
        var x = float.IsFinite(room) ? (room - width) * align : 0;
        foreach (ref var glyph in glyphs)
        {
            glyph.At = new Vector2(x, baseline);
            x += glyph.Advance;
        }

        return width;
    }

    float WidthOf(ReadOnlySpan<Glyph> line)
    {
        var width = line.IsEmpty ? 0 : -_style.Spacing;
        foreach (ref readonly var glyph in line) width += glyph.Advance;
        return width;
    }

    /// <summary>Aligns the lines of a right-to-left text on the right, without moving the text as a whole.</summary>
    void AlignRight(float width)
    {
        var glyphs = CollectionsMarshal.AsSpan(_set);
        var (baseline, shift) = (float.NaN, 0f);
        for (var i = glyphs.Length - 1; i >= 0; i--)
        {
            ref var glyph = ref glyphs[i];
            if (glyph.At.Y != baseline) (baseline, shift) = (glyph.At.Y, width + _style.Spacing - glyph.At.X - glyph.Advance);
            glyph.At.X += shift;
        }
    }

    /// <summary>Reverses each part that is read against the line's direction, including the spaces and punctuation inside it.</summary>
    static void TurnRunsAgainst(Span<Glyph> line, bool lineIsRightToLeft)
    {
        for (var start = 0; start < line.Length; start++)
        {
            if (!Reads(line[start], !lineIsRightToLeft)) continue;
            var last = start;
            for (var i = start; i < line.Length && !Reads(line[i], lineIsRightToLeft); i++)
                if (Reads(line[i], !lineIsRightToLeft)) last = i;
            Turn(line[start..(last + 1)]);
            start = last;
        }
    }

    /// <summary>Returns whether a glyph is read in that direction. Spaces and punctuation have none, so they return false.</summary>
    static bool Reads(in Glyph glyph, bool rightToLeft) =>
        rightToLeft ? glyph.RightToLeft : !glyph.RightToLeft && char.IsLetterOrDigit(glyph.Letter);

    /// <summary>Reverses the glyphs. Brackets are mirrored, so that they still enclose their text.</summary>
    static void Turn(Span<Glyph> line)
    {
        line.Reverse();
        foreach (ref var glyph in line)
        {
            if (Brackets.IndexOf(glyph.Letter) is not (>= 0 and var place)) continue;
            glyph.Letter = Brackets[place ^ 1];
            glyph.Id = glyph.Face.IdOf(glyph.Letter);
        }
    }
}
