/*
 * Checks overlap queries, line casts and the physics step against distances worked out by hand.
 * The constructor builds one frame with three static colliders, and each test adds circles of
 * radius 0.5 with Pet. Queries go straight to the frame's Physics, while movement, contacts and
 * triggers need Tick, which advances the frame without input. Layers matter in two ways: the mask
 * of a query picks what it finds, and the pairs given to PhysicsLayers decide which bodies push
 * each other.
 */
namespace Gorvash.Lockstep.Tests;

/// <summary>The yard has a thin wall along x = 5, a post at (0, 5), and a plank turned by 45° at (-10, 0).</summary>
public sealed class PhysicsTests : IDisposable
{
    /// <summary>
    /// One bit for each layer, in the order in which the constructor lists them. The mask ~0 asks
    /// for every layer.
    /// </summary>
    const int Walls = 1, Cats = 2, Dogs = 4;
    static readonly PhysicsLayer Wall = new("Wall"), Cat = new("Cat"), Dog = new("Dog");

    readonly Toy _toy;
    readonly Frame _frame;
    /// <summary>
    /// One instance for the whole test, so that the entries the system records can be read here.
    /// </summary>
    readonly Doorbell _doorbell = new();

    /// <summary>
    /// Cats collide with walls and cats, dogs with nothing. The place of a collider in the map's
    /// list is its StaticIndex: wall 0, post 1, plank 2.
    /// </summary>
    public PhysicsTests()
    {
        _toy = new Toy
        {
            PhysicsLayers = new([Wall, Cat, Dog], (Cat, Wall), (Cat, Cat)),
            Systems = () => [new PhysicsSystem(), _doorbell],
            MapPath = "Yard",
            Assets = """
                [{ "$type": "Map", "Path": "Yard", "StaticColliders": [
                    { "Name": "wall", "Position": [5, 0], "Shape": { "Extents": [0.1, 20] }, "Layer": "Wall" },
                    { "Name": "post", "Position": [0, 5], "Shape": { "Radius": 1 }, "Layer": "Wall" },
                    { "Name": "plank", "Position": [-10, 0], "Rotation": 0.7854, "Shape": { "Extents": [3, 0.2] }, "Layer": "Wall" }] }]
                """,
        };
        _frame = _toy.NewFrame();
    }

    /// <summary>
    /// Extents are half sizes, so the wall's faces are at x = 4.9 and 5.1. A circle at 4.6 reaches
    /// 5.1, which is 0.2 deep. At 5.05 the centre is inside the wall and the right face is nearer,
    /// so the way out is 0.05 + 0.5 = 0.55. For the plank, the centre lies 0.6 * 0.707 = 0.424 from
    /// its axis, and 0.5 + 0.2 - 0.424 = 0.276.
    /// </summary>
    [Theory]
    [InlineData(4.6, 0, 0, -1, 0, 0.2)]
    [InlineData(5.05, 3, 0, 1, 0, 0.55)]
    [InlineData(0, 3.8, 1, 0, -1, 0.3)]
    [InlineData(-9.3, 1.3, 2, -0.707, 0.707, 0.276)]
    public void A_circle_learns_the_way_out(double x, double y, int index, double normalX, double normalY, double depth)
    {
        var hit = Assert.Single(Around(At(x, y), Walls));
        Assert.Equal(index, hit.StaticIndex);
        Near(At(normalX, normalY), hit.Normal);
        // The point lies on the surface of the static collider: in the first case 4.6 + 0.3 = 4.9.
        Near(At(x, y) + hit.Normal * (hit.Depth - FP.Half), hit.Point);
        Assert.Equal(depth, hit.Depth.Raw / 65536.0, 0.01);
    }

    /// <summary>
    /// The box starts at its owner and reaches 4 units ahead, along y when the rotation is 0. From
    /// (0, 0) it only touches the post at y = 4, which is no hit. Turned by -1.57 it points along x
    /// and reaches 5.1, past the wall's face. At (-7, -1) it would hit the plank only if the
    /// plank's own rotation were ignored.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, false)]
    [InlineData(0, 0.2, 0, true)]
    [InlineData(0, 0.2, 3.14, false)]
    [InlineData(1.1, 0, -1.57, true)]
    [InlineData(1.1, 0, -1, false)]
    [InlineData(-7, -1, 0, false)]
    [InlineData(-8.5, -1, 0, true)]
    public void A_box_reaches_ahead_of_its_owner(double x, double y, double rotation, bool hits)
    {
        var swing = Shape2D.Box(At(0.2, 2), offset: At(0, 2));
        Assert.Equal(hits, !_frame.Physics.Overlap(At(x, y), At(rotation, 0).X, swing, Walls).IsEmpty);
    }

    [Fact]
    public void Hits_come_statics_first_then_in_entity_order_whatever_the_layer()
    {
        // Layers alternate, so that results grouped by layer would come in the wrong order.
        EntityRef[] pets = [Pet(Dog, 4.5, 0), Pet(Cat, 4.5, 0), Pet(Dog, 4.5, 0), Pet(Cat, 4.5, 0)];
        Assert.Equal([EntityRef.None, .. pets], Around(At(4.6, 0), ~0).Select(hit => hit.Entity));
        Assert.Equal([pets[0], pets[2]], Around(At(4.6, 0), Dogs).Select(hit => hit.Entity));
    }

    /// <summary>
    /// There is no Tick between a change and the query after it, so the queries may not rely on
    /// anything that only a step refreshes.
    /// </summary>
    [Fact]
    public void Queries_see_what_was_created_moved_and_destroyed_a_moment_ago()
    {
        Assert.Empty(Around(At(0, 0), Cats));
        var cat = Pet(Cat, 0, 0);
        Assert.Single(Around(At(0, 0), Cats));
        _frame.Get<Transform2D>(cat).Position = At(-300, 9);
        Assert.Empty(Around(At(0, 0), Cats));
        Assert.Single(Around(At(-300, 9), Cats));
        _frame.Destroy(cat);
        Assert.Empty(Around(At(-300, 9), Cats));
    }

    [Fact]
    public void A_line_meets_everything_nearest_first()
    {
        var dog = Pet(Dog, -3, 5);
        // This dog ends at x = -6.5, before the line starts, and must not appear among the hits.
        Pet(Dog, -7, 5);
        var hits = _frame.Physics.Linecast(At(-5, 5), At(9, 5), ~0).ToArray();
        // An entity has static index -1, and a static collider has the default entity.
        Assert.Equal([(dog, -1), (default, 1), (default, 0)], hits.Select(hit => (hit.Entity, hit.StaticIndex)));
        Near(At(-1, 5), hits[1].Point);
        Near(At(4.9, 5), hits[2].Point);
        Assert.All(hits, hit => Near(At(-1, 0), hit.Normal));
        // The line starts beyond the post and ends 0.1 short of the wall.
        Assert.True(_frame.Physics.Linecast(At(2, 5), At(4.8, 5), Walls).IsEmpty);
        // A line that starts and ends inside a collider still meets it.
        Assert.Equal(1, _frame.Physics.Linecast(At(0, 5), At(0, 5.1), Walls).Length);
    }

    [Fact]
    public void A_rollback_brings_back_walls_and_colliders()
    {
        using var earlier = new Frame(_frame.Context);
        earlier.CopyFrom(_frame);
        _frame.Physics.SetStaticEnabled(0, false);
        // The cat stands where the wall was, so one query tells by IsStatic which of the two is
        // there.
        Pet(Cat, 5, 0);
        Assert.False(Assert.Single(Around(At(5, 0), ~0)).IsStatic);

        _frame.CopyFrom(earlier);
        Assert.True(Assert.Single(Around(At(5, 0), ~0)).IsStatic);
    }

    /// <summary>
    /// The body must stop at 4.9 - 0.5 = 4.4. At 5000 it covers about 83 units in a tick, while the
    /// wall is 0.2 thick, so checking only the end of each move would miss it.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(100)]
    [InlineData(5000)]
    public void A_swept_body_stops_at_a_thin_wall_and_slides_along_it(int speed)
    {
        var cat = Pet(Cat, 2, -15);
        _frame.Set(cat, new PhysicsBody2D { UseContinuousCollisionDetection = true });
        _frame.Get<PhysicsBody2D>(cat).AddLinearImpulse(new(speed, 2));
        Tick(60);
        Assert.Equal(4.4, _frame.Get<Transform2D>(cat).Position.X.Raw / 65536.0, 0.01);
        Assert.True(_frame.Get<PhysicsBody2D>(cat).Velocity is var velocity && velocity.X == 0 && velocity.Y > 0);
    }

    /// <summary>
    /// A tick is 1/60 s. The force gives -1200 / 2 / 60 = -10, and drag leaves 1 - 6/60 = 0.9 of
    /// it, so -9. The first move is 0.15 and each later one is 0.9 times the one before, which adds
    /// up to 0.15 / 0.1 = 1.5.
    /// </summary>
    [Fact]
    public void A_force_acts_for_one_tick_and_drag_brings_the_body_to_rest()
    {
        var dog = Pet(Dog, 0, 0);
        _frame.Set(dog, new PhysicsBody2D { Mass = 2, Drag = 6 });
        _frame.Get<PhysicsBody2D>(dog).AddForce(new(-1200, 0));
        Tick(1);
        Near(At(-9, 0), _frame.Get<PhysicsBody2D>(dog).Velocity);
        Tick(200);
        Assert.Equal(default, _frame.Get<PhysicsBody2D>(dog).Velocity);
        Near(At(-1.5, 0), _frame.Get<Transform2D>(dog).Position);
    }

    /// <summary>
    /// The circles overlap by 0.6. With masses 3 and 1 the heavy one moves a quarter, 0.15, and the
    /// light one 0.45. A kinematic body does not give way, so the light one moves the full 0.6.
    /// Dogs and cats do not collide and stay where they are.
    /// </summary>
    [Theory]
    [InlineData("Cat", false, -0.15, 0.85)]
    [InlineData("Cat", true, 0, 1)]
    [InlineData("Dog", false, 0, 0.4)]
    public void The_lighter_body_gives_way_if_their_layers_collide(string layer, bool kinematic, double heavyX, double lightX)
    {
        EntityRef heavy = Pet(new(layer), 0, 0), light = Pet(Cat, 0.4, 0);
        _frame.Set(heavy, new PhysicsBody2D { Mass = 3, IsKinematic = kinematic });
        _frame.Set(light, new PhysicsBody2D());
        Tick(1);
        Near(At(heavyX, 0), _frame.Get<Transform2D>(heavy).Position);
        Near(At(lightX, 0), _frame.Get<Transform2D>(light).Position);
    }

    [Fact]
    public void Whoever_lands_on_a_body_does_not_shove_it_through_the_wall_behind()
    {
        // The cornered cat already touches the wall, and the leaper overlaps it by 0.9 from the
        // other side.
        EntityRef cornered = Pet(Cat, 4.4, 0), leaper = Pet(Cat, 4.3, 0);
        _frame.Set(cornered, new PhysicsBody2D());
        _frame.Set(leaper, new PhysicsBody2D { IsKinematic = true });
        Tick(10);
        Near(At(4.4, 0), _frame.Get<Transform2D>(cornered).Position);
    }

    [Fact]
    public void A_trigger_reports_each_entry_once_and_hides_from_plain_queries()
    {
        EntityRef mat = Pet(Wall, 0, 0), dog = Pet(Dog, 0, 0);
        _frame.Get<PhysicsCollider2D>(mat).IsTrigger = true;
        // The dog enters, leaves and enters again, staying three ticks each time, so two reports
        // are due rather than six. Walls and dogs are not a colliding pair, yet the trigger
        // reports them.
        foreach (var x in (int[])[0, 3, 0])
        {
            _frame.Get<Transform2D>(dog).Position.X = x;
            Tick(3);
        }

        Assert.Equal([(mat, dog), (mat, dog)], _doorbell.Rung);
        Assert.Empty(Around(At(0, 0), Walls));
    }

    [Fact]
    public void A_crowd_allocates_nothing_and_goes_on_alike_from_a_snapshot()
    {
        // The grid spacing of 0.7 is less than a cat's diameter of 1, so all neighbours overlap
        // and have to be pushed apart.
        for (var i = 0; i < 400; i++) _frame.Set(Pet(Cat, i % 20 * 0.7 - 9, i / 20 * 0.7 - 7), new PhysicsBody2D());
        // Whatever these ticks allocate is not counted, since the measurement starts after them.
        Tick(10);
        using var loaded = Frame.Load(_frame.Context, _frame.Save());

        var before = GC.GetAllocatedBytesForCurrentThread();
        Tick(30);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // As many ticks as the original ran since the snapshot, or the checksums could not agree.
        for (var tick = 0; tick < 30; tick++) loaded.Advance([]);
        Assert.Equal(_frame.Checksum(), loaded.Checksum());
    }

    public void Dispose()
    {
        _frame.Dispose();
        _toy.Dispose();
    }

    /// <summary>
    /// FP has 16 fractional bits, so 0.5 becomes 32768. The cast cuts off the rest, which is one
    /// reason why Near allows a hundredth.
    /// </summary>
    static FPVector2 At(double x, double y) => new(FP.FromRaw((long)(x * 65536)), FP.FromRaw((long)(y * 65536)));

    static void Near(FPVector2 expected, FPVector2 actual) =>
        Assert.True(FPVector2.Distance(expected, actual) < FP.Ratio(1, 100), $"Expected {expected}, found {actual}.");

    Hit[] Around(FPVector2 position, int layers) => _frame.Physics.Overlap(position, 0, Shape2D.Circle(FP.Half), layers).ToArray();

    /// <summary>
    /// Makes a collider without a body. A test that wants it to be moved by forces or contacts adds
    /// a PhysicsBody2D.
    /// </summary>
    EntityRef Pet(PhysicsLayer layer, double x, double y)
    {
        var pet = _frame.Create();
        _frame.Set(pet, new PhysicsCollider2D { Shape = Shape2D.Circle(FP.Half), Layer = layer });
        _frame.Set(pet, new Transform2D { Position = At(x, y) });
        return pet;
    }

    void Tick(int count)
    {
        for (var tick = 0; tick < count; tick++) _frame.Advance([]);
    }

    sealed class Doorbell : SignalSystem, ISignalOnTriggerEnter2D
    {
        public List<(EntityRef, EntityRef)> Rung { get; } = [];

        public void OnTriggerEnter2D(Frame frame, EntityRef trigger, EntityRef other) => Rung.Add((trigger, other));
    }
}
