namespace Gorvash.Sim.Tests;

public class EnemyTests
{
    public static TheoryData<string> Kinds => [.. ArenaMatch.Content.Data.enemies.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Every_foe_but_the_piggy_hurts_and_each_pays_and_leaves_nothing_behind(string kind)
    {
        using var match = ArenaMatch.Quiet();
        var hero = match.Hero(0);
        match.PlaceOf(hero) = new FPVector2(0, 2);
        var (health, entities) = (match.HealthOf(hero), Entities(match.Frame));

        var foe = match.Spawn(kind, new FPVector2(0, -1));
        match.Wait(seconds: 1);
        if (!match.Frame.Exists(foe)) foe = match.Spawn(kind, new FPVector2(0, -1));
        var second = match.Spawn(kind, new FPVector2(1, -1));
        var souls = match.Frame.Get<CharacterCurrencies>(hero).GetAmount(eGameplayCurrencyType.SOULS);
        match.Strike(hero, second);
        Assert.True(match.Frame.Get<CharacterCurrencies>(hero).GetAmount(eGameplayCurrencyType.SOULS)
            >= souls + ArenaMatch.Content.Data.enemies[kind].soulsOnDefeat);

        match.Wait(seconds: 8);
        Assert.Equal(kind != "Piggy", match.HealthOf(hero) < health);

        match.Strike(hero, foe);
        match.Wait(seconds: 2);
        Assert.Equal(entities, Entities(match.Frame));
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void A_foe_goes_for_the_hero_who_is_nearest_by_weighted_distance()
    {
        using var match = ArenaMatch.Quiet();
        match.PlaceOf(match.Hero(0)) = new FPVector2(0, 3);
        match.PlaceOf(match.Hero(1)) = new FPVector2(0, -4);
        Assert.Equal(match.Hero(0), Enemy.GetTarget(match.Frame, FPVector2.Zero));

        StatsHelper.AddStat(match.Frame, match.Hero(0), EStatType.EnemyDistanceMultiplier, 2, new StatLimit { Max = 10 });

        Assert.Equal(match.Hero(1), Enemy.GetTarget(match.Frame, FPVector2.Zero));
    }

    [Fact]
    public void A_crowd_finds_its_way_round_a_wall_and_stands_round_the_hero_not_on_it()
    {
        using var match = ArenaMatch.Quiet(players: 1);
        var hero = match.Hero(0);
        match.PlaceOf(hero) = new FPVector2(FP.Ratio(13, 2), 6);
        EntityRef[] crowd = [.. Enumerable.Range(0, 12).Select(_ => match.Spawn("Mite", new FPVector2(FP.Ratio(13, 2), 3)))];

        match.Wait(seconds: 5);

        Assert.All(crowd, foe => Assert.InRange((FPVector2.Distance(match.PlaceOf(foe), match.PlaceOf(hero)) * 100).AsInt, 60, 200));
    }

    [Theory]
    [InlineData(1, 45)]
    [InlineData(1, 70)]
    [InlineData(2, 45)]
    [InlineData(2, 70)]
    [InlineData(4, 45)]
    [InlineData(4, 70)]
    public void Slow_foes_get_round_a_wall_while_the_hero_keeps_changing_sides(int count, int ticksOnASide)
    {
        using var match = ArenaMatch.Quiet();
        foreach (var hero in match.Frame.With<Character>()) match.PlaceOf(hero) = new FPVector2(-12, 7);
        List<EntityRef> behindTheWall = [];

        // The foes spawn one after the other, so each sets out for another end of the wall than the one before.
        for (var tick = 0; tick < 8 * Frame.TicksPerSecond; tick++)
        {
            var (turn, sinceTurn) = Math.DivRem(tick, ticksOnASide);
            var side = turn % 2 == 0 ? 1 : -1;
            match.PlaceOf(match.Hero(0)) = new FPVector2(3, 3 * side);
            if (sinceTurn == 0 && turn < count) behindTheWall.Add(match.Spawn("Crock", new FPVector2(FP.Ratio(127, 10), -side)));
            match.Session.Step();
            behindTheWall.RemoveAll(foe => match.PlaceOf(foe).X < 11);
        }

        Assert.Empty(behindTheWall);
    }

    static int Entities(Frame frame)
    {
        var count = 0;
        foreach (var _ in frame.AllEntities) count++;
        return count;
    }
}
