using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Match.Tests;

public class StuckWatchTests
{
    [Theory]
    [InlineData(0, true, 10)]
    [InlineData(0, false, 0)]
    [InlineData(2, true, 0.75)]
    public void Only_one_who_walks_into_a_wall_and_gets_nowhere_counts(int speedAlongTheWall, bool facesIt, double seconds)
    {
        var wall = new StaticCollider { Position = new(0, 1), Shape = Shape2D.Box(new(50, FP.Half)), Layer = LayerConstants.STATICS };
        var rules = new NoSystems(new RuntimeConfig { Map = AssetRef<Map>.Static("Wall") });
        var assets = AssetDatabase.Static([new Map { Path = "Wall", StaticColliders = [wall] }]);
        using var frame = new Frame(new FrameContext(rules, 1, assets));
        var foe = frame.Create();
        frame.Add(foe, new Enemy());
        frame.Add(foe, new Transform2D());
        frame.Add(foe, new Movement { CurrentMovementVector = facesIt ? FPVector2.Up : FPVector2.Down });
        frame.Add(foe, new PhysicsCollider2D { Shape = Shape2D.Circle(FP.Half), Layer = LayerConstants.ENEMIES });
        var watch = new StuckWatch();

        while (frame.Number < 10 * Frame.TicksPerSecond)
        {
            frame.Advance([]);
            frame.Get<Transform2D>(foe).Position.X += frame.DeltaTime * speedAlongTheWall;
            watch.Look(frame);
        }

        Assert.Equal(seconds, watch.Seconds);
    }

    sealed class NoSystems(RuntimeConfig config) : MatchRules(config)
    {
        public override IEnumerable<SystemBase> CreateSystems() => [];
    }
}
