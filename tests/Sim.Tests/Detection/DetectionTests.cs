namespace Gorvash.Sim.Tests;

public sealed class DetectionTests : IDisposable
{
    readonly ShootingRange _range = new();
    readonly EntityRef _hero;

    public DetectionTests()
    {
        _hero = _range.Hero(stats: (EStatType.AutoAttackDetectionRange, 10));
        _range.Watch(_hero, "Resources/DB/Detection/Fighters");
    }

    [Fact]
    public void Any_hero_comes_before_the_nearest_enemy_and_every_change_is_told()
    {
        Assert.Equal(EntityRef.None, Look());
        _range.Dummy(2, 0);
        var later = _range.Dummy(0, 2);
        _range.Dummy(3, 0);
        Assert.Equal(later, Look());
        var rival = _range.Hero(9, 0);
        Assert.Equal(rival, Look());
        Assert.Equal(rival, Look());

        Assert.Equal([later, rival], _range.Match.EventsOf<EventTargetDetected>().Select(raised => raised.target));
        Assert.Equal([later], _range.Match.EventsOf<EventTargetRemoved>().Select(raised => raised.targetRemoved));
        Assert.False(_range.Frame.Get<Detection>(_hero).IsAnythingInsideRange(_range.Frame, eDetectionType.ONLY_ENEMIES, out _));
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
        _range.Watch(_hero, "Sector").Angle = angle;
        var dummy = _range.Dummy(x, y);
        Assert.Equal(seen, Look() == dummy);
    }

    [Fact]
    public void The_range_follows_its_stat_and_bots_list_what_is_in_it()
    {
        var dummy = _range.Dummy(12, 0);
        _range.Frame.Get<AIDetection>(_hero).IsActive = true;
        Assert.Equal(EntityRef.None, Look());
        StatsHelper.AddModifier(_range.Frame, _hero, _hero, _hero, new StatEffect
        {
            StatType = EStatType.AutoAttackDetectionRange, Operation = EOperation.AddFlat,
            Application = EStatModifierApplication.Permanent, Amount = 2,
        });
        Assert.Equal(dummy, Look());
        Assert.Equal([dummy], _range.Frame.Resolve(_range.Frame.Get<AIDetection>(_hero).EntitiesDetected).Span.ToArray());
    }

    public void Dispose() => _range.Dispose();

    EntityRef Look()
    {
        _range.Match.Tick();
        return _range.Frame.Get<Detection>(_hero).Target;
    }
}
