using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Shell.Tests;

public sealed class UtilityTests
{
    [Theory]
    [InlineData(1000, 1000, 10, 10)]
    [InlineData(1200, 1000, 5, 15)]
    [InlineData(1000, 1200, 15, 5)]
    [InlineData(1400, 1000, 2, 18)]
    [InlineData(1000, 1001, 10, 10)]
    public void Win_and_loss_add_up_to_the_stake(int local, int opponent, int win, int loss) =>
        Assert.Equal([win, loss], MathExtra.EloCalculator(local, opponent));

    [Theory]
    [InlineData(0, 5, "2/2/1/3/0/4")]
    [InlineData(0, 1, "0/0")]
    [InlineData(5, 3, "")]
    public void Numbers_walk_outwards(int start, int end, string expected) =>
        Assert.Equal(expected, MathExtra.NumbersFromCenterToEdge(start, end).ToReadableString("/"));

    [Theory]
    [InlineData(10, 350, -10)]
    [InlineData(350, 10, 370)]
    [InlineData(0, 180, 180)]
    public void An_angle_is_reached_the_short_way_round(float current, float angle, float expected) =>
        Assert.Equal(expected, MathExtra.AnguloMasCercano(current, angle));

    [Fact]
    public void A_square_knows_its_inside_and_its_middle()
    {
        Vector2[] square = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

        Assert.Equal((true, false), (MathExtra.PolyContainsPoint(square, new(.5f)), MathExtra.PolyContainsPoint(square, new(1.5f, .5f))));
        Assert.Equal((new Vector2(.5f), Vector2.Zero), (MathExtra.GetCentroid(square), MathExtra.GetCentroid([.. square.Reverse()])));
    }

    [Fact]
    public void Lines_meet_planes_points_and_each_other()
    {
        var (x, y) = (Vector3.UnitX, Vector3.UnitY);

        Assert.Equal(new Vector3(0, 2, 8), MathExtra.GetPointInPlane(10 * y, new Vector3(0, -1, 1), new Plane(y, 2)));
        Assert.Equal((x, y), (MathExtra.PuntoCercanoEnLinea(-x, 3 * x, x + y), MathExtra.PuntoCercanoEnLinea(y, y, x)));
        Assert.Equal((true, x), (MathExtra.LineToLineIntersection(out var met, Vector3.Zero, x, x + y, y), met));
        Assert.False(MathExtra.LineToLineIntersection(out _, Vector3.Zero, x, y, x));
        Assert.Equal(x + 3 * y, MathExtra.Parabola(Vector3.Zero, 2 * x, height: 3, time: .5f));
        Assert.Equal(-75, MathExtra.BallisticPath(Vector3.Zero, x * 50 / 9.81f, speed: 10), tolerance: .01);
    }

    [Fact]
    public void Of_two_authored_values_with_one_id_the_first_is_found()
    {
        var dictionary = new SerializableDictionary<string, Entry>([new("A", 1), new("B", 2), new("A", 3)]);
        dictionary.Initialize();

        Assert.Equal((1, null, 3), (dictionary.GetValue("A")?.Number, dictionary.GetValue("C"), dictionary.Values.Count()));
    }

    [Fact]
    public void A_snapshot_is_coarse_and_drawn_only_during_its_exposure()
    {
        using var tree = new NodeTree { ScreenSize = new(1081, 720) };
        var (film, camera) = (new Film(), new SnapshotCamera(resolutionDownsampling: 2, exposureTime: .25f));
        var image = new LiveImage(film);
        tree.Add(new Node("Photo") { image, camera });

        camera.TakeSnapshot();
        for (var picture = 0; picture < 10; picture++)
        {
            tree.Step(.1f);
            image.Source!.Ask(50, 50);
        }

        Assert.Equal([(540, 360), (540, 360), (540, 360)], film);
    }

    sealed record Entry(string Id, int Number) : IIndexable<string>;

    sealed class Film : List<(int, int)>, ILivePicture
    {
        public uint Texture => 1;

        public void Ask(int width, int height) => Add((width, height));
    }
}
