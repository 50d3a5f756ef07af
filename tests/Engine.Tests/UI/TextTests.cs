using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class TextTests
{
    [Theory]
    [InlineData(1f, false)]
    [InlineData(.8f, false)]
    [InlineData(.4f, true)]
    public void Too_long_a_text_shrinks_before_it_is_cut(float shareOfItsWidth, bool cut)
    {
        var label = new Label(Screen.Style, "Bartholomew the Unready");
        var screen = new Screen(new Node("Name", Place.Centre(Place.Hug, 40)) { label });
        var room = screen["Name"].Rect.Size.X * shareOfItsWidth;
        screen["Name"].Rect.MoveTo(Place.Centre(room, 40));

        Assert.Equal(cut, label.IsCut);
        Assert.InRange(label.ShownSize.X, room * .8f, room + .1f);
    }

    [Theory]
    [InlineData("a<b>b</b><color=#ff0000><size=2em>c</color>d</size>", true, "abcd")]
    [InlineData("1 < 2 <oops> <size=x>", true, "1 < 2 <oops> <size=x>")]
    [InlineData("<b>typed</b>", false, "<b>typed</b>")]
    [InlineData("a אב גד b", false, "a דג בא b")]
    public void Shows_the_letters_meant(string text, bool rich, string shown) =>
        Assert.Equal(shown, string.Concat(Set(text, rich).Select(glyph => glyph.Letter)));

    [Theory]
    [InlineData("אב גד?", "?דג בא")]
    [InlineData("אב (ok 12) גד!", "!דג (ok 12) בא")]
    [InlineData("ok אב גד?", "ok דג בא?")]
    public void What_a_player_wrote_runs_the_way_of_its_first_letter(string text, string shown)
    {
        var block = new TextBlock();
        block.Shape(text, Screen.Style, rich: false, findsDirection: true);
        block.Set(new(1000, 100), wraps: true, align: 0);

        Assert.Equal(shown, string.Concat(block.Glyphs.ToArray().Select(glyph => glyph.Letter)));
        Assert.Equal(block.IsRightToLeft, block.OffsetOf(0) > block.OffsetOf(text.Length));
    }

    [Fact]
    public void A_machine_without_any_font_is_told_so()
    {
        using var log = Log.Capture();
        var face = Typeface.Of(SkiaSharp.SKTypeface.Empty);
        face.Shape("Play", new Glyph(face, new TextLook(30, 700), 0, false), []);
        Assert.Contains("no font", Assert.Single(log.Errors));
    }

    [Fact]
    public void Tags_end_where_they_are_closed()
    {
        var glyphs = Set("a<color=#ff0000><size=2em>c</color>d</size>e", rich: true);
        Assert.Equal([30, 60, 60, 30], glyphs.Select(glyph => glyph.Look.Size));
        Assert.Equal([null, new Colour(1, 0, 0), null, null], glyphs.Select(glyph => glyph.Look.Colour));
    }

    [Fact]
    public void Letters_that_the_first_font_lacks_come_from_another() => Assert.All(Set("aЖλ→"), glyph => Assert.NotEqual(0, glyph.Id));

    [Fact]
    public void The_ink_of_a_heading_leaves_no_speck_inside_a_C()
    {
        var face = Screen.Style.Font.Main(800);
        var atlas = new Atlas();
        GlyphPicture.Paint(new GlyphKey(face, face.IdOf('C'), Size: 76, false, Outline: 10, Drop: 5, FillsGaps: true, Shift: 0), atlas);

        var ink = atlas.Fresh[1].Pixels;
        Assert.All(Enumerable.Range(ink.Width / 4, ink.Width / 2), x => Assert.Equal(255, ink.GetPixel(x, ink.Height / 2).Alpha));
    }

    [Fact]
    public void In_a_tiny_window_a_heading_has_letters_that_cover_no_pixel()
    {
        var face = Screen.Style.Font.Main(800);
        using var atlas = new Atlas();
        GlyphPicture.Paint(new GlyphKey(face, face.IdOf('.'), Size: .5f, false, Outline: .1f, Drop: .1f, FillsGaps: true, Shift: 0), atlas);
    }

    static Glyph[] Set(string text, bool rich = false)
    {
        var block = new TextBlock();
        block.Shape(text, Screen.Style, rich);
        block.Set(new(float.PositiveInfinity), wraps: false, align: 0);
        return block.Glyphs.ToArray();
    }
}
