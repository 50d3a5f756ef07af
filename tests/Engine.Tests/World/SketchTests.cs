using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Engine.Tests.World;

public sealed class SketchTests : IDisposable
{
    static readonly Model Ball = new(model => model.Add(Make.Ball(0.5f)));

    readonly NodeTree _tree = new() { ScreenSize = new(1280, 720) };
    readonly Camera _camera = new();
    readonly WorldRenderer _renderer;
    readonly Picture _picture = new() { Width = 1280, Height = 720 };

    public SketchTests()
    {
        _renderer = new WorldRenderer(_tree);
        _tree.Add(new Node("Camera") { _camera });
        _camera.Aim(Vector3.Zero, 55, 20);
    }

    public void Dispose() => _tree.Dispose();

    Sketch Look()
    {
        _renderer.Prepare(_picture);
        return _renderer.Sketch;
    }

    T Put<T>(T component, float x = 0, float z = 0) where T : Component =>
        _tree.Add(new Node("Thing") { LocalPosition = new Vector3(x, 0, z) }).Add(component);

    [Fact]
    public void Right_is_right_and_farther_is_higher_and_the_way_back_agrees()
    {
        var place = new Vector3(3, 0, 2);

        var seen = _camera.WorldToViewport(place);

        Assert.True(seen is { X: > 0.55f and < 1, Y: > 0.55f and < 1 });
        Assert.True(_camera.ViewportToGround(seen, out var back));
        Assert.True(Vector3.Distance(place, back) < 1e-3f);
        Assert.False(_camera.ViewportToGround(new Vector2(0.5f, 9), out _));
    }

    [Fact]
    public void Copies_go_together_whatever_their_tint_and_what_cannot_be_seen_is_left_out()
    {
        for (int i = 0; i < 20; i++) Put(new ModelRenderer(Ball) { Material = { TintAmount = i / 20f } }, i * 0.2f);
        Put(new ModelRenderer(Ball), x: 40);
        Put(new ModelRenderer(Ball), z: -30);
        Put(new ModelRenderer(Ball)).Node.Active = false;
        _tree.Add(new Node("Portrait") { new Studio(), new Node("Toy") { new ModelRenderer(Ball) } });

        Assert.Equal(20, Assert.Single(Look().Solids).Count);
    }

    [Fact]
    public void Of_a_large_still_model_only_the_cells_in_sight_are_drawn()
    {
        Put(new ModelRenderer(new Model(model =>
        {
            for (int x = -102; x < 100; x += 5) model.Add(Make.Ball(0.5f).Move(x, 0, 1));
        }, cell: 10)));

        Assert.InRange(Look().Solids.Count, 2, 4);
    }

    [Theory]
    [InlineData(MarkerShape.Circle, -3, 3, -3)]
    [InlineData(MarkerShape.Sector, 0.7f, 3, -2.12f)]
    [InlineData(MarkerShape.Rectangle, 1, 3, -0.5f)]
    public void A_marker_points_where_its_node_does_and_keeps_clear_of_its_mask(MarkerShape shape, float left, float right, float near)
    {
        Put(new FloorMarker { Shape = shape, Radius = 3, InnerMask = 1, Angle = 90, Fill = Colour.White }).Node.Yaw = 90;

        var places = Look().Marks.Corners.ToArray().Select(corner => corner.Place).ToArray();

        Assert.Equal(left, places.Min(p => p.X), 0.05f);
        Assert.Equal(right, places.Max(p => p.X), 0.05f);
        Assert.Equal(near, places.Min(p => p.Z), 0.05f);
        Assert.All(places, p => Assert.True(p.Length() > 0.99f));
    }

    [Fact]
    public void Particles_give_one_notice_when_the_last_of_all_emitters_is_gone()
    {
        var particles = Put(new Particles(new Emitter { Burst = 5, Life = 0.2f }, new Emitter { Delay = 0.5f, Burst = 1, Life = 0.2f }));
        int notices = 0;
        particles.Finished += () => notices++;

        particles.Play();
        _tree.Run(0.1f);
        Assert.Equal(5, Look().Air.Count);
        _tree.Run(0.3f);
        Assert.Equal((0, 0, true), (particles.Count, notices, particles.IsPlaying));
        _tree.Run(2);
        Assert.Equal((1, false), (notices, particles.IsPlaying));
    }

    [Theory]
    [InlineData(0, 2.9f, 3.1f)]
    [InlineData(20, 0, 0.2f)]
    public void A_particle_keeps_its_speed_until_it_falls_on_the_floor(float gravity, float lowest, float highest)
    {
        Put(new Particles(new Emitter { Burst = 1, Life = 2, Rise = 3, Gravity = gravity }) { PlaysAtOnce = true });

        _tree.Run(1);

        Assert.InRange(Look().Air.Corners.ToArray().Average(corner => corner.Place.Y), lowest, highest);
    }

    [Theory]
    [InlineData(0.3f, 1, true)]
    [InlineData(0.3f, 0.5f, false)]
    [InlineData(1.5f, 1, false)]
    public void A_particle_that_would_hide_a_clearing_passes_behind_it(float aside, float solid, bool isBehind)
    {
        Put(new Clearing(radius: 1));
        Put(new Particles(new Emitter { Burst = 1, Lift = 1, Solid = solid }) { PlaysAtOnce = true }, x: aside);
        _tree.Run(0.1f);

        var sketch = Look();

        Assert.Equal(isBehind, Vector3.Distance(sketch.Air.Corners[0].Place, sketch.Lens.Eye) > sketch.Lens.Eye.Length());
    }

    [Fact]
    public void Endless_particles_play_out_when_stopped_and_vanish_without_notice_when_cleared()
    {
        var particles = Put(new Particles(new Emitter { Rate = 20, Life = 0.5f }) { PlaysAtOnce = true });
        int notices = 0;
        particles.Finished += () => notices++;

        _tree.Run(5);
        particles.Stop();
        Assert.InRange(particles.Count, 9, 11);
        _tree.Run(0.6f);
        Assert.Equal(1, notices);

        particles.Play();
        _tree.Run(1);
        particles.Clear();
        _tree.Run(1);
        Assert.Equal((0, 1), (particles.Count, notices));
    }

    [Fact]
    public void Endless_particles_that_fade_out_grow_paler_before_the_notice()
    {
        var particles = Put(new Particles(new Emitter { Burst = 1, Life = float.PositiveInfinity }) { PlaysAtOnce = true });
        int notices = 0;
        particles.Finished += () => notices++;
        _tree.Run(1);

        particles.FadeOut();
        List<uint> strengths = [];
        while (notices == 0)
        {
            strengths.Add(Look().Air.Corners[0].Colour >> 24);
            _tree.Step(1 / 60f);
        }

        Assert.InRange(strengths.Distinct().Count(), 10, 20);
        Assert.Equal(strengths.OrderDescending(), strengths);
        particles.Play();
        _tree.Run(0.5f);
        Assert.Equal(255u, Look().Air.Corners[0].Colour >> 24);
    }

    [Fact]
    public void A_trail_reaches_back_as_long_as_it_lasts_and_not_to_an_earlier_flight()
    {
        var trail = Put(new Trail(0.25f, 0.2f, Colour.White), x: -6);
        float Tail() => Look().Air.Corners.ToArray().Min(corner => corner.Place.X);
        void Fly(int pictures)
        {
            for (int i = 0; i < pictures; i++)
            {
                trail.Node.Position += Vector3.UnitX * 0.1f;
                _tree.Step(1 / 60f);
            }
        }

        Fly(60);
        Assert.InRange(Tail(), -1.8f, -1.3f);

        trail.Node.Active = false;
        (trail.Node.Position, trail.Node.Active) = (Vector3.UnitX * 5, true);
        Fly(3);
        Assert.InRange(Tail(), 4.9f, 5.3f);
    }

    [Fact]
    public void Shade_falls_away_from_the_sun()
    {
        var pillar = new Model(model => model.Add(Make.Box(1, 3, 1).Move(0, 1.5f, 0)));
        var plan = new FloorPlan(new Vector2(-5), new Vector2(5), _ => { }, [pillar], []);
        byte SunLostAt(float x) => plan.Shade[(plan.ShadeHeight * 49 / 100 * plan.ShadeWidth + (int)((x + 5) / 10 * plan.ShadeWidth)) * 4];

        Assert.InRange(SunLostAt(1.5f), 240, 255);
        Assert.Equal(0, SunLostAt(-1.5f));
    }

    [Fact]
    public void What_is_moved_into_a_studio_leaves_the_world()
    {
        var toy = Put(new ModelRenderer(Ball));
        toy.Node.SetParent(Put(new Studio()).Node);
        Assert.Empty(Look().Solids);

        toy.Node.SetParent(_tree.Main.Root);
        Assert.Single(Look().Solids);
    }

    [Fact]
    public void Of_two_cameras_the_later_one_serves_both_the_picture_and_the_labels()
    {
        var label = _tree.Add(new Node("Label")).Add(new Engine.UI.WorldLabel { Target = Put(new Shadow(1), x: 5).Node });
        _tree.Step(0);
        var later = Put(new Camera());
        later.Aim(new Vector3(5, 0, 0), 55, 20);

        Assert.Equal(later.Node.Position, Look().Lens.Eye);
        Assert.Equal(0, label.Home!.Value.Length(), 1);
    }

    [Fact]
    public void A_still_studio_is_drawn_once_and_none_is_drawn_unasked()
    {
        var studio = new Studio { Still = true, Texture = 1 };
        bool Drawn(int size)
        {
            studio.Ask(size, size);
            return studio.TakeOrder();
        }

        Assert.False(studio.TakeOrder());
        Assert.Equal([true, false, true], [Drawn(64), Drawn(64), Drawn(128)]);
        studio.Redraw();
        Assert.Equal([true, false], [Drawn(128), Drawn(128)]);
    }
}
