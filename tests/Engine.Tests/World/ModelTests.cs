using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Engine.Tests.World;

public sealed class ModelTests
{
    static readonly Dictionary<string, Func<Shape>> Shapes = new()
    {
        ["ball"] = () => Make.Ball(0.5f),
        ["box"] = () => Make.Box(1, 0.6f, 0.8f),
        ["mirrored box"] = () => Make.Box(1, 0.6f, 0.8f).Scale(-1, 1, 1),
        ["tube"] = () => Make.Tube(8, 2, (0, -0.5f, 0, 0.2f), (0, 0.5f, 0, 0.2f)),
        ["slab"] = () => Make.Slab(Make.Oval(0.5f, 0.4f), 0.3f, 0.05f),
        ["lathe"] = () => Make.Turned("#FFFFFF", 12, 0, -0.5f, 0.4f, -0.2f, 0.4f, 0.2f, 0, 0.5f),
    };

    public static IEnumerable<object[]> EveryShape =>
        from name in Shapes.Keys from fineness in Enum.GetValues<Fineness>() select new object[] { name, fineness };

    static readonly Lens InFront = new(new Vector3(0, 0, -50), Quaternion.Identity, new Vector2(0.1f), 1, 100);

    [Theory]
    [MemberData(nameof(EveryShape))]
    public void Closed_shapes_face_outward_and_show_their_outside_to_the_camera(string shape, Fineness fineness)
    {
        var piece = Assert.Single(new Model(model => model.Add(Shapes[shape]())).Mesh(fineness).Pieces);

        Assert.All(piece.Corners, c => Assert.True(Vector3.Dot(c.Place, new Vector3(c.NormalX, c.NormalY, c.NormalZ)) > 0));
        AssertShowsItsOutside(piece, place => place);
    }

    [Fact]
    public void A_figure_drawn_from_the_front_looks_the_same_when_it_faces_the_camera()
    {
        var model = new Model(model => model.Add(Make.Ball(0.5f).Move(1, 0, 0)), facesUs: true);
        var sketch = new Sketch();
        sketch.Begin(InFront, Quality.Best, time: 0);

        sketch.Add(model, Matrix4x4.CreateRotationY(MathF.PI), new Material());

        var copies = Assert.Single(sketch.Solids);
        var rows = copies.Rows[2..5].ToArray();
        Vector3 Placed(Vector3 place) => new([.. rows.Select(row => Vector4.Dot(row, new Vector4(place, 1)))]);
        Assert.Equal(1, Placed(Vector3.UnitX).X, 4);
        AssertShowsItsOutside(copies.Piece, Placed);
    }

    [Fact]
    public void A_model_too_large_for_one_call_is_cut_without_losing_a_triangle()
    {
        static Model Row(int balls) => new(model =>
        {
            for (int i = 0; i < balls; i++) model.Add(Make.Ball(0.3f, 60, 40).Move(i * 4, 0, 0));
        });

        var mesh = Row(40).Mesh(Fineness.Normal);

        Assert.Equal(2, mesh.Pieces.Length);
        Assert.Equal(40 * Row(1).Mesh(Fineness.Normal).Triangles, mesh.Triangles);
        Assert.All(mesh.Pieces, piece => Assert.Equal(piece.Corners.Length - 1, piece.Indices.Max()));
    }

    [Fact]
    public void A_patch_lies_on_the_front_of_its_shape_and_has_no_outline()
    {
        var piece = new Model(model =>
        {
            var head = Make.Ball(1, 40, 30);
            model.Add(Make.Sticker(head, Make.Oval(0.2f, 0.2f, x: 0.4f), 1, 0.02f, "#FFFFFF"), head);
        }).Mesh(Fineness.Normal).Pieces[0];

        var patch = piece.Indices[piece.Outlined..].Select(i => piece.Corners[i]).ToArray();
        Assert.NotEmpty(patch);
        Assert.All(patch, corner => Assert.True(corner.Glow == 255 && corner.Place.Z > 0 && corner.Place.Length() is > 1 and < 1.03f));
    }

    [Fact]
    public void Parts_shade_each_other_where_they_meet()
    {
        var corners = new Model(model => model.Add(Make.Ball(0.5f), Make.Ball(0.5f).Move(0, 1, 0))).Mesh(Fineness.Normal).Pieces[0].Corners;

        Assert.InRange(corners.MinBy(corner => MathF.Abs(corner.Place.Y - 0.5f)).Openness, 0, 100);
        Assert.InRange(corners.MaxBy(corner => corner.Place.Y).Openness, 240, 255);
    }

    [Fact]
    public void Joined_shapes_keep_their_own_sway()
    {
        var grass = Make.Ball(0.2f).Sway(_ => Mesh.Corner.FullSway);
        var model = new Model(model => model.Add(Make.Ball(0.2f).Move(5, 0, 0).Join(grass)));

        Assert.All(model.Mesh(Fineness.Normal).Pieces[0].Corners, corner => Assert.Equal(corner.Place.X < 1, corner.Sway != 0));
    }

    [Fact]
    public void A_joint_turns_about_its_pivot_and_carries_its_children()
    {
        var mesh = new Model(model =>
        {
            using var raised = model.At(0, 1, 0);
            using var arm = model.Joint(1, Vector3.Zero);
            using var hand = model.Joint(2, Vector3.UnitX);
            model.Add(Make.Ball(0.1f));
        }).Mesh(Fineness.Normal);
        var posture = new Posture();
        posture[1].Turn.Z = 90;
        posture[2].Move.X = 1;
        var placed = new Matrix4x4[3];

        posture.Place(mesh.Joints, Matrix4x4.CreateTranslation(10, 0, 0), placed);

        Assert.True(Vector3.Distance(new Vector3(10, 3, 0), Vector3.Transform(new Vector3(1, 1, 0), placed[2])) < 1e-4f);
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0.5f, 4)]
    [InlineData(0.6f, 4)]
    [InlineData(1, 0)]
    [InlineData(7, 0)]
    public void A_curve_passes_through_its_keys_and_rests_between_equal_ones(float time, float value) =>
        Assert.Equal(value, new Curve((0, 2), (0.5f, 4), (0.75f, 4), (1, 0)).Evaluate(time), 4);

    static void AssertShowsItsOutside(Mesh.Piece piece, Func<Vector3, Vector3> placed)
    {
        var nearest = piece.Indices.Chunk(3).Select(face => face.Select(i => placed(piece.Corners[i].Place)).ToArray())
            .MinBy(face => face.Sum(p => p.Z))!;
        var seen = nearest.Select(p => Vector4.Transform(p, InFront.ToClip)).Select(p => new Vector3(p.X / p.W, p.Y / p.W, 0)).ToArray();
        Assert.True(Vector3.Cross(seen[1] - seen[0], seen[2] - seen[0]).Z > 0, "The graphics card keeps only what turns anticlockwise.");
    }
}
