using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class MarkupTests
{
    const string Price = "<sprite=\"gems\" index=0><style=\"gems\">25</style>!";

    [Fact]
    public void A_sprite_tag_is_a_picture_in_the_line_and_a_style_tag_colours_what_it_holds()
    {
        const uint White = 0xFFFFFFFF, Green = 0xFF00FF00;
        using var log = Log.Capture();
        var screen = new Screen(new Node("Price") { new Label(Screen.Style, Price) { Rich = true } });

        var quads = screen.Draw().Vertices.ToArray().Chunk(6).ToArray();

        Assert.Equal([White, Green, Green, White], quads.Select(quad => quad[0].Colour));
        Assert.True(quads[0].Max(corner => corner.At.X) <= quads[1].Min(corner => corner.At.X) + 1);
        Assert.Empty(log.Problems);
    }

    [Fact]
    public void Letters_appear_one_by_one_where_they_will_stay()
    {
        var label = new Label(Screen.Style, $"<b>On</b>ly{Price}") { Rich = true };
        var screen = new Screen(new Node("Line") { label });
        var whole = screen.Draw().Vertices.ToArray();
        Assert.Equal(8, label.LetterCount);

        for (label.ShownLetters = 0; label.ShownLetters <= 8; label.ShownLetters++)
            Assert.Equal(whole[..(6 * label.ShownLetters)], screen.Draw().Vertices.ToArray());
    }
}
