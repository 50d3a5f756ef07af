using System.Numerics;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class DrawingTests
{
    static readonly Sprite Plate = new Surface(24, Colour.White) { Outline = new(4, Colour.Black) }.ToSprite("plate");

    [Fact]
    public void A_screen_of_changing_numbers_is_one_draw_call_and_allocates_nothing()
    {
        var column = new Node("Column", Place.Centre(300, Place.Hug)) { new VerticalLayout(4), new Clipping() };
        for (var i = 0; i < 20; i++)
            column.Add(new Node("Row", Place.Item(Place.Hug, 40)) { new Image(Plate), new Label(Screen.Style with { Outline = 5 }) });
        var labels = column.GetAllInChildren<Label>();
        var screen = new Screen(column, new Node("Behind") { new Canvas(-1), new Image(Colour.Black) });

        long Count()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Span<char> digits = stackalloc char[8];
            for (var number = 0; number < 200; number++)
            {
                number.TryFormat(digits, out var length);
                foreach (var label in labels) label.SetText(digits[..length]);
                screen.Draw();
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Count();
        Assert.InRange(Count(), 0, 2000);
        Assert.Equal(1, screen.Draw().Batches.Length);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(.5f, true)]
    public void The_new_letters_of_a_screen_that_fades_in_come_over_a_few_pictures(float alpha, bool areSpread)
    {
        const string Letters = "abcdefghijklmnopqrstuvwxyzABCDEFGH";
        var screen = new Screen(new Node("Text") { new CanvasGroup { Alpha = alpha }, new Label(Screen.Style) { Text = Letters } });
        using var list = new DrawList { SpreadsPainting = true };
        screen.Draw();

        int Corners()
        {
            screen.Tree.Service<UIStage>().Draw(list);
            return list.Vertices.Length;
        }

        int[] drawn = [Corners(), Corners(), Corners()];
        Assert.Equal(areSpread, drawn[0] < drawn[2]);
        Assert.Equal(screen.Draw().Vertices.Length, drawn[2]);
    }

    [Fact]
    public void A_sprite_that_fades_in_holds_up_no_picture_and_is_there_when_the_fading_ends()
    {
        using var mayFinish = new ManualResetEventSlim();
        var paintings = 0;
        var slow = new Sprite("slow", new Vector2(64), _ =>
        {
            Interlocked.Increment(ref paintings);
            mayFinish.Wait(TimeSpan.FromSeconds(5));
        });
        var fading = new CanvasGroup { Alpha = .5f };
        var screen = new Screen(new Node("Poster") { fading, new Image(slow) });
        using var list = new DrawList { SpreadsPainting = true };

        int Corners()
        {
            screen.Tree.Step(0);
            screen.Tree.Service<UIStage>().Draw(list);
            return list.Vertices.Length;
        }

        Assert.Equal([0, 0], [Corners(), Corners()]);
        mayFinish.Set();
        fading.Alpha = 1;
        Assert.Equal((6, 1), (Corners(), paintings));
    }

    [Fact]
    public void A_screen_that_fills_the_atlas_by_itself_is_not_painted_again_for_every_picture()
    {
        var painted = 0;
        var screen = new Screen([.. Enumerable.Range(0, Atlas.PagesBeforeStartingOver + 2).Select(_ => new Node("Poster")
        {
            new Image(new Sprite("poster", new Vector2(64), _ => painted++)) { Stretches = true },
        })]);
        for (var i = 0; i < 3; i++) screen.Draw();

        var settled = painted;
        screen.Draw();
        Assert.Equal(settled, painted);
    }

    [Fact]
    public void Pictures_that_are_no_longer_shown_make_room_in_the_atlas()
    {
        var image = new Image { Stretches = true };
        var screen = new Screen(new Node("Poster") { image });
        for (var i = 0; i < 3 * Atlas.PagesBeforeStartingOver; i++)
        {
            image.Sprite = new Sprite("poster", new Vector2(64), _ => { });
            Assert.InRange(screen.Draw().Batches[0].Page, 0, Atlas.PagesBeforeStartingOver);
        }
    }

    [Fact]
    public void Nothing_is_drawn_outside_a_clipping_even_when_turned()
    {
        var turned = new Node("Turned", Place.Centre(300, 300)) { new Image(Plate) };
        turned.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, .5f);
        var screen = new Screen(new Node("Window", Place.Centre(200, 100)) { new Clipping(), turned });

        var drawn = screen.Draw().Vertices.ToArray().Select(vertex => Vector2.Round(vertex.At)).ToArray();
        Assert.Equal(screen["Window"].Rect.InWindow, new Box(drawn.Aggregate(Vector2.Min), drawn.Aggregate(Vector2.Max)));
    }

    [Fact]
    public void Groups_multiply_their_alpha_unless_they_ignore_their_parents()
    {
        var inner = new CanvasGroup { Alpha = .5f };
        var screen = new Screen(
            new Node("Outer") { new CanvasGroup { Alpha = .4f }, new Node("Inner") { inner, new Image(Colour.White) } });
        Assert.Equal(51u, screen.Draw().Vertices[0].Colour >> 24);

        inner.IgnoresParents = true;
        Assert.Equal(128u, screen.Draw().Vertices[0].Colour >> 24);
    }

    [Theory]
    [InlineData(1, true, 6)]
    [InlineData(.9f, false, 12)]
    public void Nothing_is_drawn_behind_a_curtain_once_it_has_faded_in(float alpha, bool hidesWorld, int vertices)
    {
        var screen = new Screen(
            new Node("Behind") { new Image(Colour.White) },
            new Node("Menu") { new CanvasGroup { Alpha = alpha }, new Curtain(), new Image(Colour.Black) });
        Assert.Equal((vertices, hidesWorld), (screen.Draw().Vertices.Length, screen.Tree.Service<UIStage>().HidesWorld));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void A_picture_is_painted_with_exactly_the_pixels_it_covers(int width, int height)
    {
        var icon = new Sprite("icon", new Vector2(64), _ => { });
        var screen = new Screen(new Node("Icon", Place.Centre(53, 53).Moved(.3f, 7)) { new Image(icon) });
        screen.Draw();
        screen.Tree.ScreenSize = new Vector2(width, height);
        screen.Draw();

        var quad = screen.Draw().Vertices;
        Assert.Equal(MathF.Round(quad[0].At.X), quad[0].At.X, 2);
        Assert.Equal(quad[2].At.X - quad[0].At.X, (quad[2].Uv.X - quad[0].Uv.X) * Atlas.PageSize, 2);
    }

    [Theory]
    [InlineData(.02f)]
    [InlineData(.15f)]
    public void A_bar_that_has_hardly_begun_to_fill_keeps_its_round_end(float amount)
    {
        var filling = new Surface(20, Colour.White).ToCapsule("filling");
        var screen = new Screen(new Node("Bar", Place.Centre(200, 40)) { new Image(filling) { FillAmount = amount } });

        var end = screen.Draw().Vertices;
        Assert.Equal(end[2].At.X - end[0].At.X, (end[2].Uv.X - end[0].Uv.X) * Atlas.PageSize, 2);
    }

    /// <summary>A bar only fills along one axis. Along the other, its borders stay as they are when it is full.</summary>
    [Fact]
    public void A_bar_lower_than_its_borders_keeps_its_shape_while_it_fills()
    {
        var filling = new Surface(24, Colour.White).ToSprite("filling");
        float[] Heights(float amount)
        {
            var screen = new Screen(new Node("Bar", Place.Centre(200, 20)) { new Image(filling) { FillAmount = amount } });
            return [.. screen.Draw().Vertices.ToArray().Select(corner => corner.At.Y).Distinct().Order()];
        }

        Assert.Equal(Heights(1), Heights(.5f));
    }

    [Fact]
    public void A_new_sprite_is_painted_at_its_own_size_from_the_start()
    {
        var image = new Image(new Sprite("square", new Vector2(64), _ => { }));
        var screen = new Screen(new Node("Icon", Place.Centre(64, 64)) { image });
        screen.Draw();

        image.Sprite = new Sprite("flat", new Vector2(64, 48), _ => { });

        var quad = screen.Draw().Vertices;
        Assert.Equal(MathF.Abs(quad[2].At.Y - quad[0].At.Y), MathF.Abs(quad[2].Uv.Y - quad[0].Uv.Y) * Atlas.PageSize, 2);
    }
}
