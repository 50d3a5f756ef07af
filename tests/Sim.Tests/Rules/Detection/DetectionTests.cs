namespace Gorvash.Sim.Tests;

public sealed class DetectionTests : IDisposable
{
    readonly ShootingRange range = new();
    readonly EntityRef hero;

    public DetectionTests()
    {
        hero = range.Hero(stats: (EStatType.AutoAttackDetectionRange, 10));
        range.Watch(hero, "Resources/DB/Detection/Fighters");
    }

    [Fact]
    public void Any_hero_comes_before_the_nearest_enemy_and_every_change_is_told()
    {
        Assert.Equal(EntityRef.None, Look());
        range.Dummy(2, 0);
        var later = range.Dummy(0, 2);
        range.Dummy(3, 0);
        Assert.Equal(later, Look());
        var rival = range.Hero(9, 0);
        Assert.Equal(rival, Look());
        Assert.Equal(rival, Look());

        Assert.Equal([later, rival], range.Match.EventsOf<EventTargetDetected>().Select(raised => raised.target));
        Assert.Equal([later], range.Match.EventsOf<EventTargetRemoved>().Select(raised => raised.targetRemoved));
        Assert.False(range.Frame.Get<Detection>(hero).IsAnythingInsideRange(range.Frame, eDetectionType.ONLY_ENEMIES, out _));
    }

    [Theory]
    [InlineData(0, 5, 60, true)]
    [InlineData(3.2, 5, 60, true)]
    [InlineData(-3.2, 5, 60, true)]
    [InlineData(4, 5, 60, false)]
    [InlineData(0, -5, 60, false)]
    [InlineData(0, 1, 5, true)]
    public void A_sector_sees_whoever_shows_an_edge_in_it(double x, double y, int angle, bool seen)
    {
        range.Watch(hero, "Sector").Angle = angle;
        var dummy = range.Dummy(x, y);
        Assert.Equal(seen, Look() == dummy);
    }

    [Fact]
    public void The_range_follows_its_stat_and_bots_list_what_is_in_it()
    {
        var dummy = range.Dummy(12, 0);
        range.Frame.Get<AIDetection>(hero).IsActive = true;
        Assert.Equal(EntityRef.None, Look());
        StatsHelper.AddModifier(range.Frame, hero, hero, hero, new StatEffect
        {
            StatType = EStatType.AutoAttackDetectionRange, Operation = EOperation.AddFlat,
            Application = EStatModifierApplication.Permanent, Amount = 2,
        });
        Assert.Equal(dummy, Look());
        Assert.Equal([dummy], range.Frame.Resolve(range.Frame.Get<AIDetection>(hero).EntitiesDetected).Span.ToArray());
    }

    public void Dispose() => range.Dispose();

    EntityRef Look()
    {
        range.Match.Tick();
        return range.Frame.Get<Detection>(hero).Target;
    }
}
