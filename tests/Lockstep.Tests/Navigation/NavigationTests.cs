namespace Gorvash.Lockstep.Tests;

public sealed class NavigationTests : IDisposable
{
    // A yard of 24 x 16 with a pocket, a slanted wall and a pond, and east of x = 8 a cellar behind a door.
    const string Yard = """
        [{ "$type": "Map", "Path": "Yard",
           "NavMesh": { "Regions": [{ "Name": "cellar", "Gates": ["door"], "Position": [10, 0], "Shape": { "Extents": [2, 8] } }] },
           "StaticColliders": [
             { "Name": "door", "Position": [8, 0], "Shape": { "Extents": [0.5, 2] }, "Layer": "Wall" },
             { "Position": [8, 5], "Shape": { "Extents": [0.5, 3] }, "Layer": "Wall" },
             { "Position": [8, -5], "Shape": { "Extents": [0.5, 3] }, "Layer": "Wall" },
             { "Position": [0, 8.5], "Shape": { "Extents": [13, 0.5] }, "Layer": "Wall" },
             { "Position": [0, -8.5], "Shape": { "Extents": [13, 0.5] }, "Layer": "Wall" },
             { "Position": [12.5, 0], "Shape": { "Extents": [0.5, 9] }, "Layer": "Wall" },
             { "Position": [-12.5, 0], "Shape": { "Extents": [0.5, 9] }, "Layer": "Wall" },
             { "Position": [-4, 0], "Shape": { "Extents": [0.1, 4] }, "Layer": "Wall" },
             { "Position": [-6, 4], "Shape": { "Extents": [2, 0.1] }, "Layer": "Wall" },
             { "Position": [-6, -4], "Shape": { "Extents": [2, 0.1] }, "Layer": "Wall" },
             { "Position": [2, 4], "Rotation": 0.5, "Shape": { "Extents": [2.5, 0.3] }, "Layer": "Wall" },
             { "Position": [2, -3], "Shape": { "Radius": 2.2 }, "Layer": "Wall" }] }]
        """;

    static readonly PhysicsLayer Wall = new("Wall"), Walker = new("Walker");

    readonly Toy _toy;
    readonly Frame _frame;

    public NavigationTests()
    {
        _toy = new Toy
        {
            Assets = Yard,
            MapPath = "Yard",
            PhysicsLayers = new LayerTable([Wall, Walker], (Wall, Walker)),
            Systems = () => [new PhysicsSystem(), new NavigationSystem(), new Legs()],
        };
        _frame = _toy.NewFrame();
    }

    NavMesh Mesh => _frame.NavMesh!;

    [Theory]
    [InlineData("0.25")]
    [InlineData("0.5")]
    [InlineData("1")]
    public void Walkers_of_any_width_get_from_anywhere_to_anywhere(string radius)
    {
        var dice = new RNGSession(5);
        var trips = Enumerable.Range(0, 150).Select(_ => (From: RoomyPoint(ref dice), To: RoomyPoint(ref dice))).ToList();
        var walkers = trips.ConvertAll(trip => Send(trip.From, trip.To, FP.Parse(radius)));

        Run(seconds: 8);

        Assert.All(trips.Zip(walkers), done => Assert.True(DistanceTo(done.Second, done.First.To) < FP.Half, done.First.ToString()));
    }

    [Fact]
    public void The_way_out_of_a_pocket_is_close_to_the_shortest()
    {
        var walker = Send(new(-6, 0), new(-2, 0), FP.Half);

        // The way around the end of the wall is about 16 long, and the walker covers 5 per second.
        Run(seconds: 3);
        Assert.True(_frame.Get<NavMeshPathfinder>(walker).IsActive);
        Run(seconds: 1);
        Assert.False(_frame.Get<NavMeshPathfinder>(walker).IsActive);
    }

    [Fact]
    public void A_walker_waits_before_a_closed_region_and_goes_in_once_it_is_open()
    {
        FPVector2 inside = new(10, 6);
        var walker = Send(default, inside, FP.Half);
        Run(seconds: 4);
        Assert.Equal(6, _frame.Get<Transform2D>(walker).Position.X.AsInt);
        Assert.Equal(-1, Mesh.FindTriangle(inside, _frame.NavMeshRegions));

        _frame.Physics.SetStaticEnabled(0, false);
        _frame.NavMeshRegions |= _frame.Map.RegionMask("cellar"u8);
        _frame.Get<NavMeshPathfinder>(walker).SetRegionMask(_frame.NavMeshRegions);
        _frame.Get<NavMeshPathfinder>(walker).SetTarget(inside);
        Run(seconds: 4);

        Assert.True(DistanceTo(walker, inside) < FP.Half);
    }

    [Fact]
    public void Points_drawn_on_a_triangle_lie_on_it_and_outside_all_walls()
    {
        var dice = new RNGSession(1);
        var strays = 0;
        for (var triangle = 0; triangle < Mesh.TriangleCount; triangle++)
        {
            Assert.True(Mesh.TryFindRandomPointOnTriangle(triangle, ref dice, out var point));
            Assert.Equal(triangle / 2, Mesh.FindTriangle(point, ulong.MaxValue) / 2);
            if (Mesh.FindTriangle(point, ulong.MaxValue) != triangle) strays++;

            var walls = _frame.Physics.Overlap(point, 0, Shape2D.Circle(FP.Ratio(1, 5)), ~0).ToArray();
            Assert.All(walls, wall => Assert.Equal("door", _frame.Map.StaticColliders[wall.StaticIndex].Name));
        }

        // Random points are moved inwards from the border of their area, so a few end up on its other triangle.
        Assert.InRange(strays, 0, Mesh.TriangleCount / 10);
    }

    [Fact]
    public void Walking_allocates_nothing_and_goes_on_alike_in_a_process_that_has_searched_nothing_yet()
    {
        var dice = new RNGSession(9);
        for (var i = 0; i < 60; i++) Send(RoomyPoint(ref dice), RoomyPoint(ref dice), FP.Half);
        Run(seconds: 1);
        using var loaded = Frame.Load(_toy.NewContext(), _frame.Save());

        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(seconds: 2);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        while (loaded.Number < _frame.Number) loaded.Advance([]);
        Assert.Equal(_frame.Checksum(), loaded.Checksum());
    }

    public void Dispose()
    {
        _frame.Dispose();
        _toy.Dispose();
    }

    FPVector2 RoomyPoint(ref RNGSession dice)
    {
        while (true)
        {
            if (Mesh.TryFindRandomPoint(default, 14, _frame.NavMeshRegions, ref dice, out var point)
                && _frame.Physics.Overlap(point, 0, Shape2D.Circle(1), ~0, QueryOptions.Statics).IsEmpty) return point;
        }
    }

    EntityRef Send(FPVector2 from, FPVector2 to, FP radius)
    {
        var walker = _frame.Create();
        _frame.Add(walker, new Transform2D { Position = from });
        _frame.Add(walker, new PhysicsCollider2D { Shape = Shape2D.Circle(radius), Layer = Walker });
        _frame.Add(walker, new PhysicsBody2D());
        _frame.Add(walker, new NavMeshSteeringAgent { MaxSpeed = 5 });
        _frame.GetOrAdd<NavMeshPathfinder>(walker).SetTarget(to);
        return walker;
    }

    FP DistanceTo(EntityRef walker, FPVector2 point) => FPVector2.Distance(_frame.Get<Transform2D>(walker).Position, point);

    void Run(int seconds)
    {
        for (var tick = 0; tick < seconds * Frame.TicksPerSecond; tick++) _frame.Advance([]);
    }

    sealed class Legs : SignalSystem, ISignalOnNavMeshMoveAgent, ISignalOnNavMeshWaypointReached
    {
        public void OnNavMeshMoveAgent(Frame frame, EntityRef entity, FPVector2 desiredDirection) =>
            frame.Get<PhysicsBody2D>(entity).Velocity = desiredDirection * frame.Get<NavMeshSteeringAgent>(entity).MaxSpeed;

        public void OnNavMeshWaypointReached(Frame frame, EntityRef entity, FPVector2 waypoint, bool isTarget) =>
            frame.Get<PhysicsBody2D>(entity).Velocity = default;
    }
}
